namespace Duneshift.Contract;

/// <summary>
/// The player's balances and everything else that many kinds of requests can change. Each answer to a request that takes effect
/// once contains the present values, also when the answer is repeated, so that clients needn't calculate changes.
/// </summary>
internal abstract record Balances
{
    /// <summary>Coins. Services of an earlier version only send some of these values.</summary>
    public int? CO { get; set; }

    /// <summary>Diamonds.</summary>
    public int? DI { get; set; }

    /// <summary>Coins spent in the whole career.</summary>
    public int? SpentCO { get; set; }

    /// <summary>Diamonds spent in the whole career.</summary>
    public int? SpentDI { get; set; }

    public FuelModel? FUEL { get; set; }

    public RewardedAdCountersDto? RewardedAdCounters { get; set; }

    /// <summary>How often the player has painted a car.</summary>
    public int? PaintCount { get; set; }

    /// <summary>How often the player has put a skin on one.</summary>
    public int? SkinCount { get; set; }

    /// <summary>How often the player has upgraded one.</summary>
    public int? UpgradeCount { get; set; }
}
