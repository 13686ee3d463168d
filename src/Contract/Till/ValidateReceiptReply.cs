namespace Duneshift.Contract;

internal sealed record ValidateReceiptReply : Balances
{
    public List<Fulfillment> Fulfillments { get; init; } = [];
}
