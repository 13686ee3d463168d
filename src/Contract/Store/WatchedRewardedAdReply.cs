namespace Duneshift.Contract;

internal sealed record WatchedRewardedAdReply : Balances
{
    /// <inheritdoc cref="UpdateScoreReply.Booked"/>
    public long Booked { get; init; }

    public CareerStats STATS { get; init; } = null!;

    public ModelUpdatesResponse ModelUpdatesResponse { get; init; } = null!;
}
