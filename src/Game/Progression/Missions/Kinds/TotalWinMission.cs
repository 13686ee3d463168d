/*
 * Rechecks the goal at each OnGameEnd, whatever the winner or mode, since the win count comes from
 * OnlineServicePF and not from the event.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Win online races, all of the career together.</summary>
public sealed class TotalWinMission : SimpleStatTrackingMission
{
    public int NeededWins => Whole();

    public override int GetStatValue() => OnlineServicePF.MyMultiplayerWinCount;

    public override int GetStatRequiredValue() => NeededWins;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => CheckWinCondition();
}
