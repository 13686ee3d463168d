namespace Duneshift.Contract;

internal sealed record BuyItemReply : Balances
{
    /// <summary>Nothing is sold before the last stake is settled.</summary>
    public const string LastBetIsNotResolved = "LastBetIsNotResolved";

    public string Info { get; init; } = "";
}
