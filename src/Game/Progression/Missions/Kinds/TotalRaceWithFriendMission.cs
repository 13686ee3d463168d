/*
 * Compares the career's count of friend matches with the goal on loading, after a friend race and
 * at the end of any game. Unlike RaceWithFriendMission, it includes earlier matches.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Race against friends, all races of the career together.</summary>
public sealed class TotalRaceWithFriendMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerFriendMatchCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnFriendRaceFinished() => CheckWinCondition();

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => CheckWinCondition();
}
