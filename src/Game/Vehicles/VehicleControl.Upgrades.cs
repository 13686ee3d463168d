/*
 * Holds the car's tuning twice: the live fields that the drivetrain reads, and base copies taken
 * before upgrades. An upgrade method stores its level and overwrites one live value with the
 * result of Upgraded, which reads the base copies. ApplyCatalogData replaces the live values and
 * takes new base copies, so upgrades must be applied after it.
 */
using Duneshift.Engine;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Vehicles;

/// <summary>Every upgrade is computed from the values before upgrades, so applying a level twice changes nothing.</summary>
public sealed partial class VehicleControl
{
    private float m_BaseHandlingFactor;
    private float m_BaseAccelerationRpmPerSecond;
    private float m_BaseDeaccelerationBrakeMs;
    private float m_BaseNitroCapacity;
    private List<float> m_BaseGearRatios = [];

    private int m_UpgradedTopSpeedLevel;
    private int m_UpgradedAccelerationLevel;
    private int m_UpgradedNitroLevel;
    private int m_UpgradedHandlingLevel;
    private int m_UpgradedBrakingLevel;
    private bool m_SuperNitroEnabled;

    /// <summary>Applies the car's tuning from the services' catalogue.</summary>
    public void ApplyCatalogData(CatalogItem item)
    {
        HandlingFactor = item.HandlingFactor;
        BaseSpeedMs = item.BaseSpeedMs;
        AccelerationRpmPerSecond = item.AccelerationRpmPerSecond;
        BaseRpm = item.BaseRpm;
        DeaccelerationBrakeMs = item.DeaccelerationBrakeMs;
        DeaccelerationResistanceMs = item.DeaccelerationResistanceMs;
        ShiftUpAccelerationWaitDuration = item.ShiftUpAccelerationWaitDuration;
        MaxRpm = item.MaxRpm;
        MaxRpmHard = item.MaxRpmHard;
        ShiftUpRpm = item.ShiftUpRpm;
        ShiftDownRpm = item.ShiftDownRpm;
        DiffRatio = item.DiffRatio;
        NitroCapacity = item.NitroCapacity;
        // Ratios and powers are only replaced as a pair of equal length, since both are indexed by
        // gear. Otherwise the car keeps its own gears with the catalogue's other values.
        if (item.GearPowers.Count > 0 && item.GearPowers.Count == item.GearRatios.Count)
        {
            // Copied because UpgradeTopSpeed writes into this list, which would otherwise change
            // the catalogue item.
            GearRatios = [.. item.GearRatios];
            GearPowers = [.. item.GearPowers];
        }
        else
        {
            Log.Error($"{Object.Name} remote gear info missing!");
        }

        SetBaseValues();
    }

    public void UpgradeTopSpeed(int level)
    {
        m_UpgradedTopSpeedLevel = level;
        // Only the last gear changes. By the speed formula, 6000 rpm with a DiffRatio of 0.5 gives
        // 50 m/s at ratio 1 and 62.5 m/s at 0.8.
        if (GearRatios.Count > 0) GearRatios[^1] = Upgraded(level).LastGearRatio;
    }

    public void UpgradeAcceleration(int level)
    {
        m_UpgradedAccelerationLevel = level;
        AccelerationRpmPerSecond = Upgraded(level).AccelerationRpmPerSecond;
    }

    public void UpgradeHandling(int level)
    {
        m_UpgradedHandlingLevel = level;
        HandlingFactor = Upgraded(level).HandlingFactor;
    }

    public void UpgradeBraking(int level)
    {
        m_UpgradedBrakingLevel = level;
        DeaccelerationBrakeMs = Upgraded(level).DeaccelerationBrakeMs;
    }

    public void UpgradeNitro(int level)
    {
        m_UpgradedNitroLevel = level;
        NitroCapacity = Upgraded(level).NitroCapacity;
    }

    /// <summary>A power-up for one race: more nitro with more power.</summary>
    public void EnableSuperNitro()
    {
        m_SuperNitroEnabled = true;
        // Adds to the stored level, so a second call raises it again. Only the capacity grows
        // here; PrepareStart fills the nitro up to it.
        UpgradeNitro(m_UpgradedNitroLevel + Config.Instance.GetNitroSettings().UpNitro);
    }

    /// <summary>A power-up for one race: all other upgrades some levels higher.</summary>
    public void EnableSuperCar()
    {
        var settings = Config.Instance.GetSuperCarSettings();
        UpgradeAcceleration(m_UpgradedAccelerationLevel + settings.UpAcceleration);
        UpgradeTopSpeed(m_UpgradedTopSpeedLevel + settings.UpTopSpeed);
        // Adds to any rise from EnableSuperNitro: level 1 raised by 2 and then by 3 ends at 6.
        UpgradeNitro(m_UpgradedNitroLevel + settings.UpNitro);
        UpgradeBraking(m_UpgradedBrakingLevel + settings.UpBraking);
        UpgradeHandling(m_UpgradedHandlingLevel + settings.UpHandling);
    }

    /// <summary>
    /// Must run while the live fields are free of upgrades, or later upgrades would be computed on
    /// top of earlier ones.
    /// </summary>
    private void SetBaseValues()
    {
        m_BaseHandlingFactor = HandlingFactor;
        m_BaseAccelerationRpmPerSecond = AccelerationRpmPerSecond;
        m_BaseDeaccelerationBrakeMs = DeaccelerationBrakeMs;
        m_BaseNitroCapacity = NitroCapacity;
        // A separate list, so that writing the last ratio in UpgradeTopSpeed leaves the base
        // untouched.
        m_BaseGearRatios = [.. GearRatios];
        m_MaxRpmManipulated = MaxRpm;
    }

    private CarPerformance Upgraded(int level) => new CarPerformance(
        DiffRatio, MaxRpm, m_BaseGearRatios.LastOrDefault(), m_BaseAccelerationRpmPerSecond, m_BaseNitroCapacity, m_BaseHandlingFactor,
        m_BaseDeaccelerationBrakeMs).At(level);
}
