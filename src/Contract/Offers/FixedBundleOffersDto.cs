namespace Duneshift.Contract;

/// <summary>The lasting offers.</summary>
internal sealed record FixedBundleOffersDto(BundleOffer[] Offers)
{
    public BundleOffer[] Offers { get; init; } = Offers ?? [];
}
