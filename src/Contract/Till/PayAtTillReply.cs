namespace Duneshift.Contract;

internal sealed record PayAtTillReply : Balances
{
    public string? Paid { get; init; }

    /// <summary>The remaining play money in cents.</summary>
    public int PlayMoney { get; init; }

    /// <summary>The receipt; null while the payment is being checked.</summary>
    public string? Receipt { get; init; }

    /// <summary>Seconds until the check is done.</summary>
    public int WaitSeconds { get; init; }
}
