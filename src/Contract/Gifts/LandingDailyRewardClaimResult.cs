namespace Duneshift.Contract;

/// <summary>The result of a claim for a gift for new players.</summary>
internal sealed record LandingDailyRewardClaimResult : Balances
{
    /// <summary>Not 0 when this claim was granted.</summary>
    public long Claimed { get; init; }

    /// <summary>Epoch seconds.</summary>
    public long ClaimedTime { get; init; }

    public int ClaimedIndex { get; init; }

    public ProcessedTitleDailyReward ClaimedReward { get; init; } = new();

    public UserLandingDailyRewardModel LandingDailyReward { get; init; } = null!;

    public RewardClaimResult RewardClaimResult { get; init; } = null!;
}
