namespace Duneshift.Contract;

internal sealed record ClaimGiftFromFriendReply : Balances
{
    public bool Claimed { get; init; }
}
