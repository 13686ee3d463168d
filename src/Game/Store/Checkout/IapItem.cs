namespace Duneshift.Game.Store;

/// <summary>A product of the shop's catalogue. The contents of offers aren't here; the services report them.</summary>
public sealed class IapItem
{
    /// <summary>The shop's id of the product.</summary>
    public string IapId { get; set; } = "";

    public IAPProduct ProductId { get; set; }

    public IAPTypes Type { get; set; }

    /// <summary>Its position among products of its kind, from 1 for the smallest.</summary>
    public int PackNumber { get; set; }

    public int GoldAmount { get; set; }

    public int DiamondAmount { get; set; }

    /// <summary>The discount in per cent compared with standard packs.</summary>
    public int DiscountAmount { get; set; }

    /// <summary>The token for purchases in reports.</summary>
    public string AdjustToken { get; set; } = "";
}
