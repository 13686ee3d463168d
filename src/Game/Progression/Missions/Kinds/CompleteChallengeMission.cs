/*
 * Adds one to the count kept by the base class for each challenge that the user wins; losses and
 * other modes add nothing.
 */
namespace Duneshift.Game.Progression;

/// <summary>Win challenges.</summary>
public sealed class CompleteChallengeMission : SimpleEventRunCountTrackingMission
{
    public int NeededCount => Whole();

    public override int GetRequiredEventRunCount() => NeededCount;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode)
    {
        if (winner == EnWinner.User && mode == MissionManager.GameMode.Challenge) IncrementProgress();
    }
}
