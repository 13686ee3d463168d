/*
 * Counts upgrade events one by one towards NeededCount, whereas TotalUpgradeCountMission reads a
 * career total.
 */
namespace Duneshift.Game.Progression;

/// <summary>Upgrade cars.</summary>
public sealed class UpgradeVehicleMission : SimpleEventRunCountTrackingMission
{
    public int NeededCount => Whole();

    public override int GetRequiredEventRunCount() => NeededCount;

    public override void OnVehicleUpgraded() => IncrementProgress();
}
