using Duneshift.Services.Players;

namespace Duneshift.Services.Tables;

/// <summary>Something that the practice shop sells.</summary>
/// <param name="GoldAmount">Coins in it.</param>
/// <param name="DiamondAmount">Diamonds in it.</param>
internal sealed record ProductRow(string IapId, string Type, int GoldAmount, int DiamondAmount)
{
    /// <summary>It pays for one of the offers that change; what is in it is up to the offer.</summary>
    public bool IsOffer => Type is "LimitedOffer" or "SpecialOffer";

    /// <summary>It pays for an offer that is the same for everybody.</summary>
    public bool IsFixedBundle => Type == "FixedBundleOffer";

    public bool EndsAdverts => IsFixedBundle || IapId == Belongings.NoAdverts;
}
