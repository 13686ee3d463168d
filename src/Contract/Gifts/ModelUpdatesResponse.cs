namespace Duneshift.Contract;

/// <summary>What a free reward or a video has changed.</summary>
internal sealed record ModelUpdatesResponse : Balances
{
    public FuelModel? Fuel => FUEL;

    public FreeRewardsDto FreeRewards { get; init; } = null!;

    /// <summary>Only sent after a video.</summary>
    public RewardedAdDto? RewardedAd { get; init; }
}
