using Duneshift.Services.Offers;

namespace Duneshift.Services.Functions.Offers;

/// <summary>The bundles that this player can buy today.</summary>
internal sealed class GetBundleOffers : UntypedFunction
{
    public override object Answer(Call call)
    {
        var offers = BundleOffers.Of(call);
        return new { SPECIAL_OFFER = offers.TellSpecial(), LIMITED_OFFER = offers.TellLimited() };
    }
}
