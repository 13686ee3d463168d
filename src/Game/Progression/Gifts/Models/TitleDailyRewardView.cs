namespace Duneshift.Game.Progression;

/// <summary>One reward for display.</summary>
public sealed class TitleDailyRewardView
{
    public TitleDailyRewardView() { }

    public TitleDailyRewardView(TitleDailyReward reward)
    {
        Type = reward.Type;
        Code = reward.Code;
        Amount = reward.Amount;
        ItemId = reward.ItemId;
        IsHidden = reward.IsHidden;
        BigFrame = reward.BigFrame;
    }

    public string? Type { get; set; } = "Currency";

    public bool IsHidden { get; set; }

    public bool BigFrame { get; set; }

    public string? ItemId { get; set; }

    public string? Code { get; set; } = Currency.Coins;

    public int Amount { get; set; } = 100;
}
