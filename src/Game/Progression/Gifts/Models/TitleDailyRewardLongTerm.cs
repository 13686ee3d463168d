namespace Duneshift.Game.Progression;

/// <summary>A special reward for a day in the round of special days.</summary>
public sealed class TitleDailyRewardLongTerm
{
    public int DayIndex;

    public TitleDailyReward? Reward;
}
