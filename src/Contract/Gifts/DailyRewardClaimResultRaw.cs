namespace Duneshift.Contract;

/// <summary>The result of a claim for the daily gift.</summary>
internal sealed record DailyRewardClaimResultRaw : Balances
{
    /// <summary>Not 0 when this claim was granted.</summary>
    public long Claimed { get; init; }

    /// <summary>Epoch seconds.</summary>
    public long ClaimedTime { get; init; }

    public int ClaimedIndex { get; init; }

    public int SpecialRewardDayTracker { get; init; }

    public long Day0ClaimedTime { get; init; }

    /// <summary>The day's gift and a special one together.</summary>
    public ProcessedTitleDailyReward ClaimedReward { get; init; } = new();

    public RewardClaimResult RewardClaimResult { get; init; } = null!;
}
