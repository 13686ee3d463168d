namespace Duneshift.Game.Vehicles;

/// <summary>Every upgrade is computed from the values before upgrades, so applying a level twice changes nothing.</summary>
public sealed partial class VehicleControl
{
    private const float TopSpeedFactor = 0.045f;
    private const float AccelerationFactor = 0.05f;
    private const float HandlingUpgradeFactor = 0.05f;
    private const float BrakeFactor = 0.1f;
    private const float NitroFactor = 0.45f;

    private float m_BaseHandlingFactor;
    private float m_BaseAccelerationRpmPerSecond;
    private float m_BaseDeaccelerationBrakeMs;
    private float m_BaseNitroCapacity;
    private List<float> m_BaseGearRatios = [];

    public void UpgradeTopSpeed(int level)
    {
        if (GearRatios.Count > 0) GearRatios[^1] = m_BaseGearRatios[^1] - TopSpeedFactor * level;
    }

    public void UpgradeAcceleration(int level) =>
        AccelerationRpmPerSecond = m_BaseAccelerationRpmPerSecond * (1 + level * AccelerationFactor);

    public void UpgradeHandling(int level) => HandlingFactor = m_BaseHandlingFactor * (1 + level * HandlingUpgradeFactor);

    public void UpgradeBraking(int level) =>
        DeaccelerationBrakeMs = m_BaseDeaccelerationBrakeMs * (1 + level * BrakeFactor);

    public void UpgradeNitro(int level) => NitroCapacity = m_BaseNitroCapacity * (1 + level * NitroFactor);

    private void SetBaseValues()
    {
        m_BaseHandlingFactor = HandlingFactor;
        m_BaseAccelerationRpmPerSecond = AccelerationRpmPerSecond;
        m_BaseDeaccelerationBrakeMs = DeaccelerationBrakeMs;
        m_BaseNitroCapacity = NitroCapacity;
        m_BaseGearRatios = [.. GearRatios];
    }
}
