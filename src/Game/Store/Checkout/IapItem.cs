namespace Duneshift.Game.Store;

/// <summary>A line of the shop's catalogue. What offers hold is not known here: the services say it.</summary>
public sealed class IapItem
{
    /// <summary>The shop's name of the product.</summary>
    public string IapId { get; set; } = "";

    public IAPProduct ProductId { get; set; }

    public IAPTypes Type { get; set; }

    /// <summary>Its place within its family, from the smallest, 1, up.</summary>
    public int PackNumber { get; set; }

    public int GoldAmount { get; set; }

    public int DiamondAmount { get; set; }

    /// <summary>How much cheaper it is than the same in standard packs, in per cent.</summary>
    public int DiscountAmount { get; set; }

    /// <summary>By which a purchase is counted.</summary>
    public string AdjustToken { get; set; } = "";
}
