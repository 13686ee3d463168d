using Duneshift.Services.Offers;

namespace Duneshift.Services.Functions.Offers;

/// <summary>The bundles that this player can buy today.</summary>
internal sealed class GetBundleOffers : ServiceFunction<GetBundleOffersRequest, UserBundleOffers>
{
    public override UserBundleOffers Answer(Call call, GetBundleOffersRequest wish)
    {
        var offers = BundleOffers.Of(call);
        return new UserBundleOffers(offers.TellSpecial(), offers.TellLimited());
    }
}
