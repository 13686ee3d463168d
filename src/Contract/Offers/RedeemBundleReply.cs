namespace Duneshift.Contract;

internal sealed record RedeemBundleReply : Balances
{
    /// <summary>The one that was opened.</summary>
    public BundleOffer? Offer { get; init; }

    public ProcessedTitleDailyReward Reward { get; init; } = new();

    public UserSpecialOffer SPECIAL_OFFER { get; init; } = null!;

    public UserLimitedOffer LIMITED_OFFER { get; init; } = null!;

    public RewardClaimResult RewardClaimResult { get; init; } = null!;
}
