namespace Duneshift.Contract;

internal sealed record WatchedRewardedAdReply : Balances
{
    public CareerStats STATS { get; init; } = null!;

    public ModelUpdatesResponse ModelUpdatesResponse { get; init; } = null!;
}
