using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Return from the first drive. Completed as soon as the player is in the garage.</summary>
public sealed class CompleteFirstDriveMission : SimpleEventRunCountTrackingMission
{
    public override int GetRequiredEventRunCount() => 1;

    public override void OnMissionLoaded()
    {
        if (GameManager.Instance == null) IncrementProgress();
    }

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => IncrementProgress();
}
