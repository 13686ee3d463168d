using Duneshift.Game.Progression;

namespace Duneshift.Game.Store;

/// <summary>A bundle that is offered to this player for a while.</summary>
public sealed class BundleOffer
{
    public string? Id { get; set; }

    /// <summary>The product that pays for it.</summary>
    public string? TokenId { get; set; }

    public TitleDailyReward? Reward { get; set; }

    /// <summary>Its place among the day's offers: A, B or C.</summary>
    public string? LimitedOfferCategory { get; set; }

    /// <summary>How much more it gives for the money, in per cent.</summary>
    public int Discount { get; set; }
}
