using Duneshift.Engine;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Backend;

/// <summary>
/// The performance of a car, as far as upgrades affect it, both for driving and for the screens that compare cars. They show
/// scores from 0 to 1.
/// </summary>
/// <param name="LastGearRatio">0 for a car without gears.</param>
public readonly record struct CarPerformance(
    float DiffRatio,
    float MaxRpm,
    float LastGearRatio,
    float AccelerationRpmPerSecond,
    float NitroCapacity,
    float HandlingFactor,
    float DeaccelerationBrakeMs)
{
    public float TopSpeedMs => LastGearRatio > 0 ? DiffRatio * (MaxRpm / 60) / LastGearRatio : 0;

    public int TopSpeedKmh => (int)(TopSpeedMs * 3.6f);

    /// <summary>Not linear, so that ordinary cars differ more than fast ones.</summary>
    public float TopSpeedScore => 1 - MathF.Pow(1 - Maths.InverseLerp(100, 500, TopSpeedKmh), 3);

    public float AccelerationScore => 1 - MathF.Pow(1 - Maths.InverseLerp(500, 1150, AccelerationRpmPerSecond), 2);

    public float NitroScore => Maths.InverseLerp(0, 100, NitroCapacity);

    public float HandlingScore => Maths.InverseLerp(0.8f, 1.3f, HandlingFactor);

    public float BrakingScore => Maths.InverseLerp(5, 35, DeaccelerationBrakeMs);

    /// <summary>With every upgrade at a level, for a car that has none yet.</summary>
    public CarPerformance At(int level) => this with
    {
        LastGearRatio = LastGearRatio - OnlineServicePF.UpgradeTopSpeedLastGearFactor * level,
        AccelerationRpmPerSecond = AccelerationRpmPerSecond * (1 + level * OnlineServicePF.UpgradeAccelerationFactor),
        NitroCapacity = NitroCapacity * (1 + level * OnlineServicePF.UpgradeNitroFactor),
        HandlingFactor = HandlingFactor * (1 + level * OnlineServicePF.UpgradeHandlingFactor),
        DeaccelerationBrakeMs = DeaccelerationBrakeMs * (1 + level * OnlineServicePF.UpgradeBrakeFactor),
    };

    public float ScoreOf(UpgradeManager.EnUpgradeType stat) => stat switch
    {
        UpgradeManager.EnUpgradeType.Speed => TopSpeedScore,
        UpgradeManager.EnUpgradeType.Handling => HandlingScore,
        UpgradeManager.EnUpgradeType.Braking => BrakingScore,
        UpgradeManager.EnUpgradeType.Nitro => NitroScore,
        _ => AccelerationScore,
    };
}
