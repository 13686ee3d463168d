namespace Duneshift.Game.Progression;

public enum ChallengeModeLevelGoal
{
    ReachFinish,
    DoOvertakes,
}
