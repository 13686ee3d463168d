namespace Duneshift.Contract;

/// <summary>
/// What a player has, and all else that requests of many kinds can change. Each answer to a request that takes effect once tells it as
/// it is now, also when the answer is given again: nobody has to reckon what a request has changed.
/// </summary>
internal abstract record Balances
{
    /// <summary>Coins. Services of an earlier version tell only a part of all this.</summary>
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
