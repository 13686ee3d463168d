/*
 * Rates the car for a given upgrade level without changing it. Each getter builds a fresh
 * CarPerformance through PerformanceAt and reads one figure from it, so nothing is cached and a
 * changed field counts at the next call. The overall score takes one level per stat, so one
 * upgrade can be previewed beside present values.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Vehicles;

/// <summary>The car's scores with its upgrades at a level; a negative level uses the car's present values.</summary>
public sealed partial class VehicleControl
{
    public float GetTopSpeedMs(int level) => PerformanceAt(level).TopSpeedMs;

    public int GetTopSpeedKmh(int level) => PerformanceAt(level).TopSpeedKmh;

    public float GetTopSpeedScore(int level) => PerformanceAt(level).TopSpeedScore;

    public float GetAccelerationScore(int level) => PerformanceAt(level).AccelerationScore;

    public float GetNitroScore(int level) => PerformanceAt(level).NitroScore;

    public float GetHandlingScore(int level) => PerformanceAt(level).HandlingScore;

    public float GetBrakingScore(int level) => PerformanceAt(level).BrakingScore;

    public float GetScore(UpgradeManager.EnUpgradeType stat, int level) => PerformanceAt(level).ScoreOf(stat);

    public float GetOverallScore(int level) => GetOverallScore(level, level, level, level, level);

    public float GetOverallScore(
        int speedLevel, int accelerationLevel, int nitroLevel, int handlingLevel, int brakingLevel) =>
        CatalogItem.GetOverallScore(
            GetTopSpeedScore(speedLevel),
            GetAccelerationScore(accelerationLevel),
            GetNitroScore(nitroLevel),
            GetHandlingScore(handlingLevel),
            GetBrakingScore(brakingLevel));

    /// <summary>
    /// Level -1 includes upgrades already applied, while 0 and above start from the base values and
    /// ignore them. With no gears, LastOrDefault passes a ratio of 0.
    /// </summary>
    private CarPerformance PerformanceAt(int level) => level < 0
        ? new CarPerformance(
            DiffRatio, MaxRpm, GearRatios.LastOrDefault(), AccelerationRpmPerSecond, NitroCapacity, HandlingFactor, DeaccelerationBrakeMs)
        : Upgraded(level);
}
