using Duneshift.Game.Progression;

namespace Duneshift.Game.Store;

/// <summary>A bundle that is offered to everybody for good.</summary>
public sealed class FixedBundleOfferDto
{
    /// <summary>The product that pays for it.</summary>
    public string TokenId { get; set; } = "";

    public TitleDailyReward? Reward { get; set; }

    /// <summary>Per cent.</summary>
    public int Discount { get; set; }
}
