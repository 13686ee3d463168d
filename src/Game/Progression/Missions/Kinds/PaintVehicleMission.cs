/*
 * Each paint event adds one to the count that the base class stores as progress.
 */
namespace Duneshift.Game.Progression;

/// <summary>Paint cars.</summary>
public sealed class PaintVehicleMission : SimpleEventRunCountTrackingMission
{
    public int NeededCount => Whole();

    public override int GetRequiredEventRunCount() => NeededCount;

    public override void OnVehiclePainted() => IncrementProgress();
}
