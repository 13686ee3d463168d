namespace Duneshift.Contract;

internal sealed record CarLookReply : CarReply
{
    public int Balance => CO ?? 0;

    public int BalanceChange { get; init; }

    public string VirtualCurrency => Currency.Coins;
}
