/*
 * Completes on the sum of the career's overtakes and those of the running race, so the goal can be
 * reached before the race ends.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Overtake cars, all races of the career together.</summary>
public sealed class TotalOvertakesMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerOvertakeCount + RunningRace.Overtakes;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnOvertake() => CheckWinCondition();

    /// <summary>
    /// Checks again because the career's count may have changed with the result.
    /// </summary>
    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => CheckWinCondition();
}
