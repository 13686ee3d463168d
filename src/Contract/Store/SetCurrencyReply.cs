namespace Duneshift.Contract;

internal sealed record SetCurrencyReply : Balances
{
    public int Change { get; init; }
}
