/*
 * Sorts a player's offers into the fixed places of the shop's page. The constructor wraps the
 * special offer and sends each of the day's current offers through Place, which picks the slot by
 * category. The day itself is kept for the countdown.
 */
using Duneshift.Engine;

namespace Duneshift.Game.Store;

/// <summary>The offers for the shop's page, in their positions.</summary>
public sealed class UserBundleOffersView
{
    private readonly UserLimitedOffer m_Day;

    internal UserBundleOffersView(UserBundleOffers offers)
    {
        m_Day = offers.LIMITED_OFFER;
        SpecialOffer = new BundleOfferView(offers.SPECIAL_OFFER.SpecialOffer);
        foreach (var offer in m_Day.CurrentOffers) Place(offer);
    }

    internal BundleOfferView SpecialOffer { get; }

    internal BundleOfferView? LimitedOfferA { get; private set; }

    internal BundleOfferView? LimitedOfferB { get; private set; }

    internal BundleOfferView? LimitedOfferC { get; private set; }

    public long SecondsUntilNextOffer() => m_Day.SecondsUntilNextOffer();

    /// <summary>
    /// A slot stays null if no offer names its category; of two offers with the same one, the later
    /// replaces the earlier.
    /// </summary>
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
