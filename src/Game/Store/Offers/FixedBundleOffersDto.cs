namespace Duneshift.Game.Store;

/// <summary>The lasting offers as the services list them.</summary>
public sealed class FixedBundleOffersDto
{
    public List<FixedBundleOfferDto> Offers { get; set; } = [];
}
