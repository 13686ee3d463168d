using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Backend;

/// <summary>How good a car looks beside others, from 0 to 1, with every upgrade at a given level.</summary>
public sealed partial class CatalogItem
{
    public float GetTopSpeedMs(int level) => GearRatios.Count == 0
        ? 0
        : DiffRatio * (MaxRpm / 60) / (GearRatios[^1] - OnlineServicePF.UpgradeTopSpeedLastGearFactor * level);

    public int GetTopSpeedKmh(int level) => (int)(GetTopSpeedMs(level) * 3.6f);

    public float GetTopSpeedScore(int level) => CarScores.TopSpeed(GetTopSpeedKmh(level));

    public float GetAccelerationScore(int level) =>
        CarScores.Acceleration(Upgraded(AccelerationRpmPerSecond, level, OnlineServicePF.UpgradeAccelerationFactor));

    public float GetNitroScore(int level) =>
        CarScores.Nitro(Upgraded(NitroCapacity, level, OnlineServicePF.UpgradeNitroFactor));

    public float GetBrakingScore(int level) =>
        CarScores.Braking(Upgraded(DeaccelerationBrakeMs, level, OnlineServicePF.UpgradeBrakeFactor));

    public float GetHandlingScore(int level) =>
        CarScores.Handling(Upgraded(HandlingFactor, level, OnlineServicePF.UpgradeHandlingFactor));

    public float GetScore(UpgradeManager.EnUpgradeType stat, int level) => stat switch
    {
        UpgradeManager.EnUpgradeType.Speed => GetTopSpeedScore(level),
        UpgradeManager.EnUpgradeType.Handling => GetHandlingScore(level),
        UpgradeManager.EnUpgradeType.Braking => GetBrakingScore(level),
        UpgradeManager.EnUpgradeType.Nitro => GetNitroScore(level),
        _ => GetAccelerationScore(level),
    };

    public float GetOverallScore(int level) => CarScores.Overall(GetTopSpeedScore(level),
        GetAccelerationScore(level), GetNitroScore(level), GetHandlingScore(level), GetBrakingScore(level));

    public static float GetOverallScore(float speedScore, float accelerationScore, float nitroScore, float handlingScore,
        float brakingScore) =>
        CarScores.Overall(speedScore, accelerationScore, nitroScore, handlingScore, brakingScore);

    private static float Upgraded(float value, int level, float factor) => value + value * level * factor;
}
