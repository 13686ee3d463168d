namespace Duneshift.Contract;

internal sealed record ClaimLevelResponseModel : Balances
{
    /// <summary>1 when this claim was granted.</summary>
    public int Claimed { get; init; }

    /// <summary>The last level that was claimed before.</summary>
    public int OldLevel { get; init; }

    public int ClaimedLevel { get; init; }

    /// <summary>The experience at the last claim.</summary>
    public int ClaimedLevelXp { get; init; }

    public int BalanceChangeCO { get; init; }

    public int NewAmountCO => CO ?? 0;

    public int BalanceChangeDI { get; init; }

    public int NewAmountDI => DI ?? 0;
}
