namespace Duneshift.Game.Progression;

/// <summary>One day of the monthly table.</summary>
public sealed record DailyRewardItem(int GoldPrice, int DiamondPrice);
