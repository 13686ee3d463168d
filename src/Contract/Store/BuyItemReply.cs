namespace Duneshift.Contract;

internal sealed record BuyItemReply : CarReply
{
    /// <summary>The last stake must be settled before a purchase.</summary>
    public const string LastBetIsNotResolved = "LastBetIsNotResolved";

    public string Info { get; init; } = "";
}
