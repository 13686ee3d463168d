/*
 * Each skin event adds one to the count that the base class stores as progress.
 */
namespace Duneshift.Game.Progression;

/// <summary>Put skins on cars.</summary>
public sealed class SkinVehicleMission : SimpleEventRunCountTrackingMission
{
    public int NeededCount => Whole();

    public override int GetRequiredEventRunCount() => NeededCount;

    public override void OnVehicleSkinned() => IncrementProgress();
}
