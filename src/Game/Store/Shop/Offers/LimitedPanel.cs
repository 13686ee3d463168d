/*
 * Shows three daily offers side by side under a countdown, and asks the services for new ones when
 * the time runs out. InitPanel sends the request, its answer is stored in m_UserBundleOffersView,
 * and FillStore spreads that over the cards. OnFrame refreshes the countdown and starts the next
 * request.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The daily offers with their remaining time.</summary>
public sealed class LimitedPanel : ShopTypePanel
{
    private const int FramesBetweenLooks = 30;
    private const float HeaderHeight = 56;
    private const float Gap = 14;

    private readonly Label m_TimeText;
    private UserBundleOffersView? m_UserBundleOffersView;
    private bool m_IsAsking;

    public LimitedPanel()
    {
        Shown = true;
        Children =
        [
            new Label
            {
                Dock = Anchor.TopLeft, Size = new Vector2(560, 44), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold, Leans = true,
            }
                .Localized("ID_LimitedOffer", GuiLocalize.CaseType.AllUpper),
            new Image { Dock = Anchor.TopRight, Position = new Vector2(-152, -5), Size = new Vector2(32), Icon = Icons.Clock, Color = Palette.Gold },
            m_TimeText = new Label
            {
                Dock = Anchor.TopRight, Size = new Vector2(140, 44), FontSize = TextSize.Row, Weight = FontWeight.Bold, Color = Palette.Gold,
                Align = TextAlign.Right,
            },
            .. LimitedItems = [new LimitedItem(), new LimitedItem(), new LimitedItem()],
        ];
    }

    public IReadOnlyList<LimitedItem> LimitedItems { get; }

    public override void InitPanel()
    {
        // One request at a time: OnFrame calls this again at each look while the old offers are
        // expired, until an answer replaces them.
        if (m_IsAsking) return;
        m_IsAsking = true;
        OnlineServicePF.GetUserBundleOffersView(view =>
        {
            // Cleared before the check for Alive and whatever the answer is, or no later request
            // could be sent.
            m_IsAsking = false;
            if (!Alive) return;
            m_UserBundleOffersView = view;
            FillStore();
        });
    }

    public void FillStore()
    {
        // Without a view, all three cards get null and show their empty look.
        var view = m_UserBundleOffersView;
        LimitedItems[0].UpdateItem(view?.LimitedOfferA);
        LimitedItems[1].UpdateItem(view?.LimitedOfferB);
        LimitedItems[2].UpdateItem(view?.LimitedOfferC);
        HandleTime();
    }

    protected override void OnEnabled() => InitPanel();

    protected override void OnFrame()
    {
        // Looks every 30th frame, twice a second at 60 frames per second.
        if (Clock.Frame % FramesBetweenLooks != 0) return;
        HandleTime();
        // Before the first answer the left side is null and the comparison false, so this only
        // renews offers that have already been received.
        if (m_UserBundleOffersView?.SecondsUntilNextOffer() <= 0) InitPanel();
    }

    protected override void OnArrange()
    {
        // Three cards and two gaps fill the width exactly: 1200 gives 1214 / 3 - 14, about 390.7
        // each.
        var width = (Width + Gap) / LimitedItems.Count - Gap;
        for (var i = 0; i < LimitedItems.Count; i++)
        {
            var item = LimitedItems[i];
            (item.Anchor, item.Pivot, item.Size) = (Anchor.BottomLeft, Vector2.Zero, new Vector2(width, Height - HeaderHeight));
            item.Position = new Vector2(i * (width + Gap), 0);
        }
    }

    private void HandleTime()
    {
        // Held at zero while the next offers are on their way, so the countdown doesn't turn
        // negative.
        if (m_UserBundleOffersView is { } view) m_TimeText.Text = Utility.FormatTime_hhmmss(Math.Max(0, view.SecondsUntilNextOffer()));
    }
}
