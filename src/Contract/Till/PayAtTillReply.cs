namespace Duneshift.Contract;

internal sealed record PayAtTillReply : Balances
{
    public string? Paid { get; init; }

    /// <summary>What is left of it, in cents.</summary>
    public int PlayMoney { get; init; }

    /// <summary>Missing while the payment is checked.</summary>
    public string? Receipt { get; init; }

    /// <summary>How long that takes.</summary>
    public int WaitSeconds { get; init; }
}
