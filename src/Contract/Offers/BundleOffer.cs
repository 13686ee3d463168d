namespace Duneshift.Contract;

/// <summary>A bundle that the practice shop offers.</summary>
/// <param name="TokenId">The product that pays for it.</param>
/// <param name="LimitedOfferCategory">Its place among the day's offers: A, B or C.</param>
/// <param name="Discount">The bonus in per cent.</param>
internal sealed record BundleOffer(string? Id, string TokenId, RewardRow Reward, string? LimitedOfferCategory, int Discount);
