namespace Duneshift.Contract;

internal sealed record BuyExpressionReply : Balances
{
    public bool Success { get; init; }

    public string VirtualCurrency { get; init; } = "";

    public int Balance => (VirtualCurrency == Currency.Coins ? CO : DI) ?? 0;

    public UserExpressionsInventory ExpressionsInventory { get; init; } = null!;
}
