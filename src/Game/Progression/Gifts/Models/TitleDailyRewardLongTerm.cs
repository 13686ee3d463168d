namespace Duneshift.Game.Progression;

/// <summary>A special reward within the window of special days.</summary>
public sealed class TitleDailyRewardLongTerm
{
    public int DayIndex;

    public TitleDailyReward? Reward;
}
