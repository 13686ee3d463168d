using Duneshift.Engine;

namespace Duneshift.Game.Store;

/// <summary>The offers at their places on the shop's page.</summary>
public sealed class UserBundleOffersView
{
    private readonly UserLimitedOffer? m_Day;

    public UserBundleOffersView(UserBundleOffers offers)
    {
        m_Day = offers.LIMITED_OFFER;
        if (offers.SPECIAL_OFFER?.SpecialOffer is { } special) SpecialOffer = new BundleOfferView(special);
        foreach (var offer in m_Day?.CurrentOffers ?? []) Place(offer);
    }

    public BundleOfferView? SpecialOffer { get; }

    public BundleOfferView? LimitedOfferA { get; private set; }

    public BundleOfferView? LimitedOfferB { get; private set; }

    public BundleOfferView? LimitedOfferC { get; private set; }

    public long SecondsUntilNextOffer() => m_Day?.SecondsUntilNextOffer() ?? 0;

    private void Place(BundleOffer offer)
    {
        var view = new BundleOfferView(offer);
        switch (offer.LimitedOfferCategory)
        {
            case "A":
                LimitedOfferA = view;
                break;
            case "B":
                LimitedOfferB = view;
                break;
            case "C":
                LimitedOfferC = view;
                break;
            default:
                Log.Error("Unknown limited offer category: " + offer.LimitedOfferCategory);
                break;
        }
    }
}
