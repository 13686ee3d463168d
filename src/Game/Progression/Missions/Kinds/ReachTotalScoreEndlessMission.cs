/*
 * Adds the running race's endless score to the career's total on each update, so the goal can be
 * reached in the middle of a drive.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Score points in all endless drives together.</summary>
public sealed class ReachTotalScoreEndlessMission : SimpleStatTrackingMission
{
    public int ScoreToReach => Whole();

    public override int GetStatValue() => OnlineServicePF.EndlessModeTotalScore + RunningRace.EndlessScore;

    public override int GetStatRequiredValue() => ScoreToReach;

    public override void OnGameUpdate(float deltaTime) => CheckWinCondition();
}
