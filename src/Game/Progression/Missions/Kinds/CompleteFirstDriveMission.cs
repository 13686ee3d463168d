using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Come back from the first drive; whoever is in the garage has.</summary>
public sealed class CompleteFirstDriveMission : SimpleEventRunCountTrackingMission
{
    public override int GetRequiredEventRunCount() => 1;

    public override void OnMissionLoaded()
    {
        if (GameManager.Instance == null) IncrementProgress();
    }

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => IncrementProgress();
}
