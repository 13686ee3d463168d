using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>Offers another video for fuel, and more hours without it than usual: after a refill, and when little is left.</summary>
public sealed class SpecialFuelOfferPanel : Popup
{
    /// <summary>Once in each run of the game is enough.</summary>
    private static bool m_HasReminded;

    private readonly Label m_TitleText;
    private readonly Label m_InfoText;

    static SpecialFuelOfferPanel() => HostReset.Register(() => m_HasReminded = false);

    public SpecialFuelOfferPanel() : base(Window(900, 560))
    {
        FuelStoreItems = [new(BuyFuelType.Ad), new(BuyFuelType.Timed) { IsSpecialOffer = true }];
        foreach (var card in FuelStoreItems) card.Size = new Vector2(386, 270);
        FuelStoreItems[0].Bought += _ => InitPanel(isComingFromRewarded: true, IsStore);
        FuelStoreItems[1].Bought += _ => UpdatePanel(false);
        Fill(
            CreateCloseButton(),
            new FuelGauge { Dock = Anchor.TopLeft, Position = new Vector2(40, -24), Scale = new Vector2(1.4f), Explains = true },
            m_TitleText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(56, -140), Size = new Vector2(788, 50), FontSize = TextSize.MainButton,
                Weight = FontWeight.ExtraBold, Leans = true,
            },
            m_InfoText = new Label { Dock = Anchor.TopLeft, Position = new Vector2(56, -192), Size = new Vector2(788, 40), Color = Palette.Paper },
            new Row { Dock = Anchor.BottomLeft, Position = new Vector2(56, 44), Spacing = 16, Children = FuelStoreItems });
    }

    public IReadOnlyList<FuelStoreItem> FuelStoreItems { get; }

    /// <summary>The next video fills up as usual.</summary>
    private bool IsStore => !FuelStoreItems[0].IsSpecialOffer;

    /// <param name="isComingFromRewarded">A video has just filled the tank.</param>
    /// <param name="isStore">It was a usual one, as in the store, and so is the next.</param>
    public void InitPanel(bool isComingFromRewarded, bool isStore)
    {
        m_TitleText.Text = Localization.Localize(isComingFromRewarded ? "ID_WantMore" : "ID_SpecialOffer", GuiLocalize.CaseType.AllUpper);
        m_InfoText.Text = Localization.Localize(isComingFromRewarded ? "ID_MoreFuelAsk" : "ID_FuelPopUpInfo");
        FuelStoreItems[0].IsSpecialOffer = !isStore;
        FuelStoreItems[0].Reason = (isComingFromRewarded, isStore) switch
        {
            (true, true) => RewardType.FuelWantMore,
            (true, false) => RewardType.FuelSpecialWantMore,
            (false, true) => RewardType.Fuel,
            _ => RewardType.FuelSpecialOffer,
        };
        FuelStoreItems[0].Refresh();
    }

    /// <summary>Opens by itself when hardly any fuel is left and the services offer more of it.</summary>
    public void ShowWhenDue()
    {
        var fuel = OnlineServicePF.Fuel;
        // Whoever gets fuel for nothing needs no offer yet.
        if (m_HasReminded || !fuel.SpecialOffer || fuel.Offer || fuel.CurrentFuel > OnlineServicePF.FuelStoreSettings.SpecialOfferAskThreshold) return;
        m_HasReminded = true;
        InitPanel(isComingFromRewarded: false, isStore: false);
        UpdatePanel(true);
    }

    protected override void OnOpened()
    {
        var fuel = OnlineServicePF.Fuel;
        Analytics.Instance.SendSpecialFuelOffer(fuel.CurrentFuel, fuel.CurrentFuel / (double)Math.Max(1, fuel.FuelCapacity));
        Focus.Suggest(FuelStoreItems[0].ClaimButton);
    }
}
