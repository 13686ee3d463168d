using Duneshift.Game.Progression;

namespace Duneshift.Game.Store;

/// <summary>An offer for display, with what this player would get.</summary>
internal sealed class BundleOfferView(BundleOffer offer)
{
    internal ProcessedTitleDailyReward Reward { get; } = TitleDailyReward.Of(offer.Reward).Evaluate2();

    public string TokenId { get; } = offer.TokenId;

    public string Id { get; } = offer.Id ?? "";

    public int Discount { get; } = offer.Discount;
}
