namespace Duneshift.Contract;

/// <summary>
/// What a player has. Each answer to a request that takes effect once tells it as it is now, also when the answer is given again;
/// nobody has to reckon what a request has changed.
/// </summary>
internal abstract record Balances
{
    /// <summary>Coins; services of an earlier version don't always tell them.</summary>
    public int? CO { get; set; }

    /// <summary>Diamonds.</summary>
    public int? DI { get; set; }

    /// <summary>Coins spent in the whole career.</summary>
    public int? SpentCO { get; set; }

    /// <summary>Diamonds spent in the whole career.</summary>
    public int? SpentDI { get; set; }

    public FuelModel? FUEL { get; set; }
}
