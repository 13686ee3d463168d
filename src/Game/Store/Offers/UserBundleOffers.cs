using System.Text.Json.Serialization;

namespace Duneshift.Game.Store;

/// <summary>Everything that is offered to this player now.</summary>
public sealed class UserBundleOffers
{
    [JsonPropertyName("SPECIAL_OFFER")]
    public UserSpecialOffer? SPECIAL_OFFER { get; set; }

    [JsonPropertyName("LIMITED_OFFER")]
    public UserLimitedOffer? LIMITED_OFFER { get; set; }

    /// <summary>
    /// The offer that a product pays for, for purchases of which only the product is known. Two days may use the same
    /// products: what was left open is rather of the day before.
    /// </summary>
    public BundleOffer? FindByTokenId(string tokenId) =>
        LIMITED_OFFER?.PreviousOffers.Find(offer => offer.TokenId == tokenId)
        ?? LIMITED_OFFER?.CurrentOffers.Find(offer => offer.TokenId == tokenId)
        ?? (SPECIAL_OFFER?.SpecialOffer is { } special && special.TokenId == tokenId ? special : null);

    public BundleOffer? FindById(string id) =>
        LIMITED_OFFER?.CurrentOffers.Find(offer => offer.Id == id)
        ?? (SPECIAL_OFFER?.SpecialOffer is { } special && special.Id == id ? special : null);
}
