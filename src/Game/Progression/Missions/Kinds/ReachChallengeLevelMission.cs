/*
 * Compares the player's challenge level with the goal on loading and after each game, whoever won
 * and in whichever mode it was played.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Climb the ladder of challenges.</summary>
public sealed class ReachChallengeLevelMission : SimpleStatTrackingMission
{
    public int NeededChallengeLevel => Whole();

    public override int GetStatValue() => OnlineServicePF.ChallengeModeLevel;

    public override int GetStatRequiredValue() => NeededChallengeLevel;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => CheckWinCondition();
}
