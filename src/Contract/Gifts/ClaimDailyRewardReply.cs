namespace Duneshift.Contract;

internal sealed record ClaimDailyRewardReply : Balances
{
    /// <summary>1 when this claim was granted.</summary>
    public int Claimed { get; init; }

    public int ClaimedIndex { get; init; }

    /// <summary>Epoch seconds.</summary>
    public long ClaimedTime { get; init; }
}
