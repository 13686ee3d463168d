namespace Duneshift.Game.Customization;

/// <summary>An item on sale, for a card in the shop.</summary>
public sealed class PurchasableView
{
    public int Id { get; set; }

    public int Cost { get; set; }

    /// <summary>One of <see cref="Currency"/>.</summary>
    public string? CCode { get; set; }

    /// <summary>The key of its title.</summary>
    public string? Name { get; set; }

    public bool Purchased { get; set; }

    /// <summary>The ids of a pack's contents.</summary>
    public List<int> Contents { get; set; } = [];

    public int Tier { get; set; }

    /// <inheritdoc cref="Purchasable.RewardedAdCost"/>
    public int RewardedAdCost { get; set; }

    /// <inheritdoc cref="Purchasable.RequiredLevel"/>
    public int RequiredLevel { get; set; }

    public bool IsInDiamonds => CCode == Currency.Diamonds;

    public int Coins => IsInDiamonds ? 0 : Cost;

    public int Diamonds => IsInDiamonds ? Cost : 0;

    public string TierName => Localization.Localize("ID_Tier" + Tier);

    public static PurchasableView FromPurchasable(Purchasable purchasable, bool purchased, List<int>? contents = null) => new()
    {
        Id = purchasable.Id,
        Cost = purchasable.Cost,
        CCode = purchasable.CCode,
        Name = purchasable.Name,
        Purchased = purchased,
        Contents = contents ?? [],
        Tier = purchasable.Tier,
        RewardedAdCost = purchasable.RewardedAdCost,
        RequiredLevel = purchasable.RequiredLevel,
    };

    /// <param name="purchasables">All items of a category.</param>
    /// <param name="owned">The ids of those that the player owns.</param>
    /// <param name="contentsOf">Returns the contents of a pack.</param>
    public static List<PurchasableView> FromCategory(List<Purchasable> purchasables, List<int> owned, Func<int, List<int>>? contentsOf = null) =>
        purchasables.ConvertAll(thing => FromPurchasable(thing, owned.Contains(thing.Id), contentsOf?.Invoke(thing.Id)));
}
