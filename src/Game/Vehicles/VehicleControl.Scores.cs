using Duneshift.Engine;

namespace Duneshift.Game.Vehicles;

/// <summary>How good the car is, for the screens: 0 to 1 each. A negative level scores the car as it stands.</summary>
public sealed partial class VehicleControl
{
    public float GetTopSpeedMs(int level)
    {
        if (GearRatios.Count == 0) return 0;
        var lastRatio = level < 0 ? GearRatios[^1] : m_BaseGearRatios[^1] - TopSpeedFactor * level;
        return DiffRatio * (MaxRpm / 60) / lastRatio;
    }

    public int GetTopSpeedKmh(int level) => (int)(GetTopSpeedMs(level) * 3.6f);

    public float GetTopSpeedScore(int level) => 1 - MathF.Pow(1 - Maths.InverseLerp(100, 500, GetTopSpeedKmh(level)), 3);

    public float GetAccelerationScore(int level)
    {
        var value = level < 0 ? AccelerationRpmPerSecond : m_BaseAccelerationRpmPerSecond * (1 + level * AccelerationFactor);
        return 1 - MathF.Pow(1 - Maths.InverseLerp(500, 1150, value), 2);
    }

    public float GetNitroScore(int level) =>
        Maths.InverseLerp(0, 100, level < 0 ? NitroCapacity : m_BaseNitroCapacity * (1 + level * NitroFactor));

    public float GetHandlingScore(int level) =>
        Maths.InverseLerp(0.8f, 1.3f, level < 0 ? HandlingFactor : m_BaseHandlingFactor * (1 + level * HandlingUpgradeFactor));

    public float GetBrakingScore(int level) =>
        Maths.InverseLerp(5, 35, level < 0 ? DeaccelerationBrakeMs : m_BaseDeaccelerationBrakeMs * (1 + level * BrakeFactor));

    public float GetOverallScore(int level) => GetOverallScore(level, level, level, level, level);

    public float GetOverallScore(
        int speedLevel, int accelerationLevel, int nitroLevel, int handlingLevel, int brakingLevel) =>
        (2 * GetTopSpeedScore(speedLevel) + 2 * GetAccelerationScore(accelerationLevel) + 1.5f * GetNitroScore(nitroLevel)
            + GetHandlingScore(handlingLevel) + GetBrakingScore(brakingLevel)) / 7.5f;
}
