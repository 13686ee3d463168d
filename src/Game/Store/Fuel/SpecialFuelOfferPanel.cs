using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>
/// A special offer for more fuel per video and more time of limitless fuel. Shown after a refill, and when little fuel is left.
/// </summary>
public sealed class SpecialFuelOfferPanel : Popup
{
    /// <summary>Whether the offer has already opened by itself in this run.</summary>
    private static bool m_HasReminded;

    private readonly Label m_TitleText;
    private readonly Label m_InfoText;

    /// <summary>What the player has asked for before, such as a race.</summary>
    private Action? m_Then;

    static SpecialFuelOfferPanel() => HostReset.Register(() => m_HasReminded = false);

    public SpecialFuelOfferPanel() : base(Window(900, 560))
    {
        FuelStoreItems = [new(BuyFuelType.Ad), new(BuyFuelType.Timed) { IsSpecialOffer = true }];
        foreach (var card in FuelStoreItems) card.Size = new Vector2(386, 270);
        FuelStoreItems[0].Bought += _ => InitPanel(isComingFromRewarded: true, IsStore);
        FuelStoreItems[1].Bought += _ => GoOn();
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

    /// <summary>Whether the next video gives the usual amount.</summary>
    private bool IsStore => !FuelStoreItems[0].IsSpecialOffer;

    /// <summary>Opens after a video that has refilled the tank by the usual amount.</summary>
    /// <param name="then">Called when the player has closed the window or bought hours, but not if something else leads away.</param>
    public void OfferMore(Action? then = null)
    {
        InitPanel(isComingFromRewarded: true, isStore: true);
        UpdatePanel(true);
        m_Then = then;
    }

    /// <param name="isComingFromRewarded">Whether a video has just refilled the tank.</param>
    /// <param name="isStore">Whether that video gave the usual amount, as in the store; the next one does too.</param>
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

    /// <summary>Opens by itself if little fuel is left and the services have a special offer.</summary>
    public void ShowWhenDue()
    {
        var fuel = OnlineServicePF.Fuel;
        // Not while free fuel is available.
        if (m_HasReminded || !fuel.SpecialOffer || fuel.Offer || fuel.CurrentFuel > OnlineServicePF.FuelStoreSettings.SpecialOfferAskThreshold) return;
        m_HasReminded = true;
        InitPanel(isComingFromRewarded: false, isStore: false);
        UpdatePanel(true);
    }

    public override void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        GoOn();
    }

    /// <summary>If the special offer ends while the window is open, hours and videos bring as much as usual, and say so.</summary>
    protected override void OnFrame()
    {
        var isSpecial = FuelStoreItems[1].IsSpecialOffer = OnlineServicePF.Fuel.SpecialOffer;
        if (!isSpecial && !IsStore) InitPanel(FuelStoreItems[0].Reason == RewardType.FuelSpecialWantMore, isStore: true);
    }

    protected override void OnOpened()
    {
        var fuel = OnlineServicePF.Fuel;
        Analytics.Instance.SendSpecialFuelOffer(fuel.CurrentFuel, fuel.CurrentFuel / (double)Math.Max(1, fuel.FuelCapacity));
        Focus.Suggest(FuelStoreItems[0].ClaimButton);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_Then = null;
    }

    private void GoOn()
    {
        var then = m_Then;
        UpdatePanel(false);
        then?.Invoke();
    }
}
