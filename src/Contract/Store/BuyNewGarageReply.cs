namespace Duneshift.Contract;

internal sealed record BuyNewGarageReply : Balances
{
    public int OWNED_GARAGE_COUNT { get; init; }
}
