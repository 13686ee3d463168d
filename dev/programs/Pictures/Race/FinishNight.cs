using Duneshift.Game.Race;

namespace Duneshift.Pictures;

public sealed class FinishNight : Finish
{
    protected override float SecondsAfterLine => 3.5f;

    protected override void Describe()
    {
        base.Describe();
        GameManager.CurrentChallengeModeLevel.DayStatus = DayStatus.Night;
    }
}
