/*
 * Offers the removal of adverts in a window with a slowly zooming picture, the price and a buy
 * button. ShowWhenDue decides whether it may open by itself, using flags and a counter in Registry
 * that it also updates. FillStore supplies the picture, price and button state, and a press on the
 * button closes the window and starts the purchase through PracticeShop.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Store;

/// <summary>Offers the removal of adverts to players who have just seen one.</summary>
public sealed class NoAdsPopup : StorePopup
{
    /// <summary>
    /// The title and the text below it are placed relative to this height, so they move with the
    /// picture.
    /// </summary>
    private const float RoadHeight = 300;
    private const int MostTimes = 3;
    /// <summary>
    /// Seconds for one full zoom, in and out. The scale is 1 at the start, 1.2 after 8 seconds and
    /// 1 again after 16; it doesn't go below 1, so the picture keeps filling its frame.
    /// </summary>
    private const float RoundSeconds = 16;

    private readonly Image m_AnimationObject;
    private readonly MainButton m_BuyButton;

    public NoAdsPopup() : base(Window(900, 680)) => Fill(
        new Element
        {
            Dock = Anchor.AlongTop, Size = new Vector2(-24, RoadHeight), Y = -12, Clips = true,
            Children = [m_AnimationObject = new Image { Anchor = Anchor.Fill, Covers = true }],
        },
        CreateCloseButton(),
        new Label
        {
            Anchor = Anchor.AlongTop, Y = -RoadHeight - 64, Size = new Vector2(-80, 70), FontSize = 56, Weight = FontWeight.ExtraBold, Leans = true,
            Align = TextAlign.Center,
        }
            .Localized("ID_NoAds", GuiLocalize.CaseType.AllUpper),
        new Label
        {
            Anchor = Anchor.AlongTop, Y = -RoadHeight - 126, Size = new Vector2(-100, 50), Align = TextAlign.Center, Color = Palette.Chalk.WithAlpha(0.85f),
        }
            .Localized("ID_EnjoyWithoutAds"),
        new PlayMoneyNotice { Dock = Anchor.AlongBottom, Y = 24, Size = new Vector2(-100, 60), Wraps = true },
        m_BuyButton = new MainButton { Anchor = Anchor.Bottom, Y = 148, Size = new Vector2(388, 104), OnClick = OnBuyPressed });

    /// <summary>
    /// Opens by itself after an advert, at most once per run and three times in total, and only for who can pay. False if it doesn't
    /// open.
    /// </summary>
    public bool ShowWhenDue()
    {
        // Requires that adverts can be removed by NoAdsEnabled, that one was shown in this run and
        // that this window hasn't opened by itself in it.
        if (!AdManager.Instance.NoAdsEnabled || !Registry.IsInterShownInThisRun || Registry.IsNoAdsShownInThisRun) return false;
        if (Registry.NoAdsTotalShowCount >= MostTimes) return false;
        // Checked before anything is counted, so a player who can't pay uses up none of the three
        // times.
        if (!PracticeShop.Instance.CanPay(IAPItems.NoAds)) return false;
        Registry.IsNoAdsShownInThisRun = true;
        Registry.NoAdsTotalShowCount++;
        UpdatePanel(true);
        return true;
    }

    protected override void FillStore()
    {
        m_AnimationObject.Texture = MapRepository.Instance.EveningView;
        m_BuyButton.Text = PracticeShop.Instance.PriceOf(IAPItems.NoAds);
        // The window can open while the purchase isn't allowed; the button is then disabled.
        m_BuyButton.Usable = PracticeShop.Instance.MayBuy(IAPItems.NoAds);
    }

    /// <summary>Moves slowly down the road and back.</summary>
    protected override void OnFrame() =>
        m_AnimationObject.Scale = new Vector2(1.1f - 0.1f * MathF.Cos((float)(Clock.Real % RoundSeconds / RoundSeconds) * MathF.Tau));

    private void OnBuyPressed()
    {
        // Closes first, so the window is gone when the purchase begins.
        UpdatePanel(false);
        PracticeShop.Instance.InitiatePurchase(IAPItems.NoAds);
    }
}
