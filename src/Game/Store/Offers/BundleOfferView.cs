using Duneshift.Game.Progression;

namespace Duneshift.Game.Store;

/// <summary>An offer as it is shown: with what this player would get.</summary>
public sealed class BundleOfferView(BundleOffer offer)
{
    internal ProcessedTitleDailyReward Reward { get; } = offer.Reward?.Evaluate2() ?? new ProcessedTitleDailyReward();

    public string TokenId { get; } = offer.TokenId ?? "";

    public string Id { get; } = offer.Id ?? "";

    public int Discount { get; } = offer.Discount;
}
