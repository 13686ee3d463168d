/*
 * Decides by its BuyFuelType what a fuel card shows, when it can be pressed and which request a
 * press sends. Fill, IsOfUse and OnClaimClicked are called from FuelItem, which also runs the
 * purchase or video and reports the added units. IsSpecialOffer and Reason are set from outside
 * and take effect in the texts at the next Refresh.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>Sells fuel for a video, a single unit, or a time of limitless fuel.</summary>
public sealed class FuelStoreItem : FuelItem
{
    private readonly BuyFuelType m_Type;

    /// <param name="type">Any kind except a larger tank.</param>
    public FuelStoreItem(BuyFuelType type) : base(type == BuyFuelType.Ad
        ? new MainButton { Icon = Icons.Video, FontSize = TextSize.Balance }.Localized("ID_Refill", GuiLocalize.CaseType.AllUpper)
        : new PriceKey { IsInDiamonds = true, FontSize = TextSize.Balance }) =>
        (m_Type, Sign) = (type, type == BuyFuelType.Timed ? Icons.Endless : Icons.Fuel);

    /// <summary>Whether it gives more for the same price.</summary>
    public bool IsSpecialOffer { get; set; }

    /// <summary>The reason for its video.</summary>
    public RewardType Reason { get; set; } = RewardType.Fuel;

    /// <summary>While fuel is limitless, only more of that time has an effect.</summary>
    protected override bool IsOfUse => m_Type == BuyFuelType.Timed
        || OnlineServicePF.Fuel.GetLimitlessFuelRemainingSeconds() <= 0
        && (m_Type != BuyFuelType.Ad || AdManager.Instance.IsRewardedVideoAvailable());

    private static FuelStoreSettings Settings => OnlineServicePF.FuelStoreSettings;

    /// <summary>
    /// A video card gets the timed price here too, but its button is no PriceKey and its press goes
    /// to Watch, so the price isn't used.
    /// </summary>
    private int Price => m_Type == BuyFuelType.Single ? Settings.FuelPriceDiamond : Settings.TimedFuelPriceDiamond;

    /// <summary>
    /// Multiplies the amount shown, not the price: 3 units with a factor of 2 read "+6".
    /// </summary>
    private int Factor => IsSpecialOffer ? Settings.SpecialOfferFactor : 1;

    protected override void Fill()
    {
        (TitleText, InfoText) = m_Type switch
        {
            BuyFuelType.Ad => ($"+{Settings.AdUnits * Factor}", Localization.Localize("ID_ForVideo", GuiLocalize.CaseType.AllUpper)),
            BuyFuelType.Single => ("+1", Localization.Localize("ID_Fuel", GuiLocalize.CaseType.AllUpper)),
            _ => (TimeTexts.Hours(Settings.TimedFuelHours * Factor * 60),
                Localization.Localize(IsSpecialOffer ? "ID_LongerNow" : "ID_DriveWithoutFuel", GuiLocalize.CaseType.AllUpper).Fill(Factor)),
        };
        if (ClaimButton is PriceKey key) key.Price = Price;
    }

    protected override void OnClaimClicked()
    {
        // A video passes on Reason and not IsSpecialOffer. Whoever changes one on a video card
        // must change the other to match, or the card promises a different amount than the one
        // requested.
        if (m_Type == BuyFuelType.Ad) Watch(Reason);
        else if (IsSpecialOffer) Sell("fuel_special", Price, (bought, failed) => OnlineServicePF.UseFuelSpecialOffer(ad: false, bought, failed));
        else Sell(m_Type == BuyFuelType.Timed ? $"fuel_Timed_{Settings.TimedFuelHours}" : "fuel_Single", Price,
            (bought, failed) => OnlineServicePF.BuyFuel(m_Type, 0, bought, failed));
    }
}
