/*
 * Answers how good a car is at a given upgrade level, without changing the item. Each getter goes
 * through PerformanceAt, which copies the catalogue's tuning into a CarPerformance, raises it to
 * the level and reads one figure from it. The overall scores combine five of these figures.
 */
using Duneshift.Game.Customization;

namespace Duneshift.Game.Backend;

/// <summary>Scores for comparing cars, from 0 to 1, with every upgrade at a given level.</summary>
public sealed partial class CatalogItem
{
    public float GetTopSpeedMs(int level) => PerformanceAt(level).TopSpeedMs;

    /// <summary>
    /// At level 0, a DiffRatio of 0.5, a MaxRpm of 6500 and a last gear of 0.8 give 67.7 m/s, cut
    /// to 243 km/h.
    /// </summary>
    public int GetTopSpeedKmh(int level) => PerformanceAt(level).TopSpeedKmh;

    public float GetTopSpeedScore(int level) => PerformanceAt(level).TopSpeedScore;

    public float GetAccelerationScore(int level) => PerformanceAt(level).AccelerationScore;

    public float GetNitroScore(int level) => PerformanceAt(level).NitroScore;

    public float GetBrakingScore(int level) => PerformanceAt(level).BrakingScore;

    public float GetHandlingScore(int level) => PerformanceAt(level).HandlingScore;

    public float GetScore(UpgradeManager.EnUpgradeType stat, int level) => PerformanceAt(level).ScoreOf(stat);

    public float GetOverallScore(int level) => GetOverallScore(GetTopSpeedScore(level),
        GetAccelerationScore(level), GetNitroScore(level), GetHandlingScore(level), GetBrakingScore(level));

    /// <summary>With the car's own upgrades.</summary>
    public float GetOverallScore(OwnedVehicle car) => GetOverallScore(GetTopSpeedScore(car.LevelSpeed), GetAccelerationScore(car.LevelAcceleration),
        GetNitroScore(car.LevelNitro), GetHandlingScore(car.LevelHandling), GetBrakingScore(car.LevelBrake));

    /// <summary>
    /// The weights add up to 7.5, so scores from 0 to 1 give a result from 0 to 1. A car with full
    /// speed and nothing else gets 2 / 7.5, about 0.27.
    /// </summary>
    public static float GetOverallScore(float speedScore, float accelerationScore, float nitroScore, float handlingScore,
        float brakingScore) =>
        (2 * speedScore + 2 * accelerationScore + 1.5f * nitroScore + handlingScore + brakingScore) / 7.5f;

    /// <summary>
    /// Without gears the last ratio is 0.
    /// </summary>
    private CarPerformance PerformanceAt(int level) => new CarPerformance(
        DiffRatio, MaxRpm, GearRatios.LastOrDefault(), AccelerationRpmPerSecond, NitroCapacity, HandlingFactor, DeaccelerationBrakeMs).At(level);
}
