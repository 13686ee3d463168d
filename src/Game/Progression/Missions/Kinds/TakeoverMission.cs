namespace Duneshift.Game.Progression;

/// <summary>Overtake cars, in any number of races.</summary>
public sealed class TakeoverMission : SimpleEventRunCountTrackingMission
{
    public int NeededTakeover => Whole();

    public override int GetRequiredEventRunCount() => NeededTakeover;

    public override void OnOvertake() => IncrementProgress();
}
