/*
 * Alternates in the garage between the special offer and the first limited one, changing every
 * five seconds. OnFrame waits for the time to pass, and Renew then requests the offers; its
 * callback stores them and runs the action it was given. That action is ChangeOffer for a swap, or
 * a plain UpdatePanel when the panel is enabled again with offers already loaded. A press opens
 * the store's special tab.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>A hint in the garage that alternates between the special offer and the daily ones.</summary>
public sealed class SpecialOfferPanel : Pressable, ILocalized
{
    private const float SecondsBetweenOffers = 5;

    private UserBundleOffersView? m_Offers;
    private Sequence? m_OpenCloseSequence;
    private readonly Label m_Title;
    private Texture? m_RewardIcon;
    /// <summary>
    /// ChangeOffer flips this before showing anything, so the first offer to appear is the limited
    /// one.
    /// </summary>
    private bool m_IsSpecial = true;
    private double m_NextActionTime;

    /// <summary>
    /// The scale starts at zero, which keeps the panel invisible until the first ChangeOffer lets
    /// it grow.
    /// </summary>
    public SpecialOfferPanel()
    {
        (Size, OnClick, Scale) = (new Vector2(322, 72), OnSpecialOfferPressed, Vector2.Zero);
        Add(m_Title = new Label
        {
            Anchor = Anchor.Fill, Margin = new Edges(96, 2, 16, 2), FontSize = TextSize.Button, Weight = FontWeight.Bold, Wraps = true, MaxLines = 2,
        });
    }

    /// <summary>Shows the other offer.</summary>
    public void ChangeOffer()
    {
        // Stops a swap that is still running, so that two sequences don't pull at the same scale.
        m_OpenCloseSequence?.Kill();
        m_IsSpecial = !m_IsSpecial;
        // The content changes in the callback, when the panel has shrunk to nothing, so the player
        // doesn't see the switch.
        m_OpenCloseSequence = new Sequence().Append(this.ScaleTo(0, 0.2f)).AppendCallback(() => UpdatePanel(m_IsSpecial)).Append(this.ScaleTo(1, 0.3f));
    }

    public void UpdatePanel(bool isSpecial)
    {
        // The limited offers are tried in the order A, B, C, and the first that isn't null is
        // taken. If there is none, the picture goes but the title stays.
        var offer = isSpecial ? m_Offers?.SpecialOffer : m_Offers?.LimitedOfferA ?? m_Offers?.LimitedOfferB ?? m_Offers?.LimitedOfferC;
        m_RewardIcon = offer == null ? null : Goods.PictureOf(offer.Reward);
        m_Title.Text = Localization.Localize(isSpecial ? "ID_SpecialOffer" : "ID_LimitedOffer", GuiLocalize.CaseType.AllUpper);
        Touch();
    }

    public void OnLocalize() => UpdatePanel(m_IsSpecial);

    /// <summary>Whoever comes back finds the offer as it was, and doesn't see it change at once, unless it has been bought.</summary>
    protected override void OnEnabled()
    {
        // Without offers, zero lets OnFrame request them as soon as its other conditions hold.
        m_NextActionTime = m_Offers == null ? 0 : Clock.Now + SecondsBetweenOffers;
        if (m_Offers != null) Renew(() => UpdatePanel(m_IsSpecial));
    }

    protected override void OnFrame()
    {
        if (Clock.Now < m_NextActionTime || !OnlineServicePF.IsWelcomeDataReceived || IngarageUI.Instance!.InTutorial) return;
        // Set before the reply arrives, since otherwise each frame until then would send another
        // request.
        m_NextActionTime = Clock.Now + SecondsBetweenOffers;
        Renew(ChangeOffer);
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        painter.Glass(area);
        painter.Box(area, Palette.Chalk.WithAlpha(0.04f + 0.1f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        if (m_RewardIcon != null) painter.Picture(m_RewardIcon, new Area(10, 4, 76, area.Height - 8), Color.White, keepsAspect: true);
        painter.EndTransform();
    }

    private void Renew(Action show) => OnlineServicePF.GetUserBundleOffersView(view =>
    {
        // The reply may come when the panel is gone or hidden. It is dropped then, and OnEnabled
        // asks again.
        if (!Alive || !Object.ActiveInTree) return;
        m_Offers = view;
        show();
    });

    private void OnSpecialOfferPressed()
    {
        IngarageUI.Instance!.ChangeShopScreen(ShopType.Store, ShopTabType.Special);
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendTappedEvent(m_IsSpecial ? "special" : "limited");
    }
}
