using Duneshift.Game.Customization;

namespace Duneshift.Game.Vehicles;

/// <summary>How good the car is with its upgrades at a level; a negative level takes the car as it stands.</summary>
public sealed partial class VehicleControl
{
    public float GetTopSpeedMs(int level) => GearRatios.Count == 0
        ? 0
        : DiffRatio * (MaxRpm / 60) / (level < 0 ? GearRatios[^1] : LastGearRatioAt(level));

    public int GetTopSpeedKmh(int level) => (int)(GetTopSpeedMs(level) * 3.6f);

    public float GetTopSpeedScore(int level) => CarScores.TopSpeed(GetTopSpeedKmh(level));

    public float GetAccelerationScore(int level) =>
        CarScores.Acceleration(level < 0 ? AccelerationRpmPerSecond : AccelerationAt(level));

    public float GetNitroScore(int level) => CarScores.Nitro(level < 0 ? NitroCapacity : NitroCapacityAt(level));

    public float GetHandlingScore(int level) => CarScores.Handling(level < 0 ? HandlingFactor : HandlingAt(level));

    public float GetBrakingScore(int level) => CarScores.Braking(level < 0 ? DeaccelerationBrakeMs : BrakingAt(level));

    public float GetScore(UpgradeManager.EnUpgradeType stat, int level) => stat switch
    {
        UpgradeManager.EnUpgradeType.Speed => GetTopSpeedScore(level),
        UpgradeManager.EnUpgradeType.Handling => GetHandlingScore(level),
        UpgradeManager.EnUpgradeType.Braking => GetBrakingScore(level),
        UpgradeManager.EnUpgradeType.Nitro => GetNitroScore(level),
        _ => GetAccelerationScore(level),
    };

    public float GetOverallScore(int level) => GetOverallScore(level, level, level, level, level);

    public float GetOverallScore(
        int speedLevel, int accelerationLevel, int nitroLevel, int handlingLevel, int brakingLevel) =>
        CarScores.Overall(
            GetTopSpeedScore(speedLevel),
            GetAccelerationScore(accelerationLevel),
            GetNitroScore(nitroLevel),
            GetHandlingScore(handlingLevel),
            GetBrakingScore(brakingLevel));
}
