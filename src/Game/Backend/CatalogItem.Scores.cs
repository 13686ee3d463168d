using Duneshift.Engine;

namespace Duneshift.Game.Backend;

/// <summary>How good a car looks beside others, from 0 to 1, with every upgrade at a given level.</summary>
public sealed partial class CatalogItem
{
    public float GetTopSpeedMs(int level) => GearRatios.Count == 0
        ? 0
        : DiffRatio * (MaxRpm / 60) / (GearRatios[^1] - OnlineServicePF.UpgradeTopSpeedLastGearFactor * level);

    public int GetTopSpeedKmh(int level) => (int)(GetTopSpeedMs(level) * 3.6f);

    public float GetTopSpeedScore(int level) => 1 - MathF.Pow(1 - Maths.InverseLerp(100, 500, GetTopSpeedKmh(level)), 3);

    public float GetAccelerationScore(int level)
    {
        var acceleration = Upgraded(AccelerationRpmPerSecond, level, OnlineServicePF.UpgradeAccelerationFactor);
        return 1 - MathF.Pow(1 - Maths.InverseLerp(500, 1150, acceleration), 2);
    }

    public float GetNitroScore(int level) =>
        Maths.InverseLerp(0, 100, Upgraded(NitroCapacity, level, OnlineServicePF.UpgradeNitroFactor));

    public float GetBrakingScore(int level) =>
        Maths.InverseLerp(5, 35, Upgraded(DeaccelerationBrakeMs, level, OnlineServicePF.UpgradeBrakeFactor));

    public float GetHandlingScore(int level) =>
        Maths.InverseLerp(0.8f, 1.3f, Upgraded(HandlingFactor, level, OnlineServicePF.UpgradeHandlingFactor));

    public float GetOverallScore(int level) => GetOverallScore(GetTopSpeedScore(level), GetAccelerationScore(level),
        GetNitroScore(level), GetHandlingScore(level), GetBrakingScore(level));

    public static float GetOverallScore(float speedScore, float accelerationScore, float nitroScore, float handlingScore,
        float brakingScore) =>
        (2 * speedScore + 2 * accelerationScore + 1.5f * nitroScore + handlingScore + brakingScore) / 7.5f;

    private static float Upgraded(float value, int level, float factor) => value + value * level * factor;
}
