/*
 * Arranges the special offer on the left, with the limited ones beside it and the card against
 * adverts below those. InitPanel fills the page with what is known, requests the bundles, and
 * fills it again when they arrive. While the page is enabled, a change in the shop runs that whole
 * path, whereas changed fixed offers or a changed inventory only call FillStore.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>
/// The store's first page, with the special offer, the daily ones, and the removal of adverts for players who still see them.
/// </summary>
public sealed class SpecialPanel : ShopTypePanel
{
    private const float SpecialWidth = 680;
    private const float Gap = 32;
    private const float NoAdsHeight = 249;

    private readonly LimitedPanel m_LimitedOffers;
    private UserBundleOffersView? m_UserBundleOffersView;

    public SpecialPanel() => Children =
    [
        SpecialItem = new SpecialItem { Anchor = Anchor.AlongLeft, Pivot = new Vector2(0, 0.5f), Size = new Vector2(SpecialWidth, 0) },
        m_LimitedOffers = new LimitedPanel(),
        NoAdsOfferItem = new NoAdsOfferItem
        {
            Anchor = Anchor.AlongBottom, Pivot = Vector2.Zero, Position = new Vector2(SpecialWidth + Gap, 0),
            Size = new Vector2(-SpecialWidth - Gap, NoAdsHeight),
            Shown = false,
        },
    ];

    public SpecialItem SpecialItem { get; }

    public IReadOnlyList<LimitedItem> LimitedItems => m_LimitedOffers.LimitedItems;

    public NoAdsOfferItem NoAdsOfferItem { get; }

    public override Element Entry => SpecialItem.BuyButton;

    public override void InitPanel()
    {
        // Fills the page before the request, so that it shows the last known offers while the
        // reply is on its way.
        FillStore();
        m_LimitedOffers.InitPanel();
        OnlineServicePF.GetUserBundleOffersView(view =>
        {
            // The page may have been destroyed before the reply arrives.
            if (!Alive) return;
            m_UserBundleOffersView = view;
            FillStore();
        });
    }

    public void FillStore()
    {
        SpecialItem.UpdateItem(m_UserBundleOffersView?.SpecialOffer);
        m_LimitedOffers.FillStore();
        // Null both for players who have bought the removal of adverts and when no such offer is
        // found; either way the card is hidden.
        var noAds = OnlineServicePF.PurchasedNoAds ? null : OnlineServicePF.FixedBundleOffersModel.Offers.Find(offer => offer.TokenId == IAPItems.NoAdsOffer);
        NoAdsOfferItem.Shown = noAds != null;
        if (noAds != null) NoAdsOfferItem.UpdateItem(noAds);
        // Leaves 680 + 32 = 712 on the left for the special offer. At the bottom it leaves 249 +
        // 16 = 265 for the adverts card, or nothing if that is hidden, so the limited offers get
        // the full height.
        m_LimitedOffers.Margin = new Edges(SpecialWidth + Gap, 0, 0, noAds != null ? NoAdsHeight + Gap / 2 : 0);
    }

    protected override void OnEnabled()
    {
        InitPanel();
        // An offer that the shop has refused is over.
        PracticeShop.Instance.Changed += InitPanel;
        OnlineServicePF.FixedBundleOffersModel.OffersChanged += FillStore;
        OnlineServicePF.InventoryUpdated += FillStore;
    }

    protected override void OnDisabled()
    {
        // Mirrors OnEnabled. A handler left here would keep a hidden page working, and would run
        // twice after the next opening.
        PracticeShop.Instance.Changed -= InitPanel;
        OnlineServicePF.FixedBundleOffersModel.OffersChanged -= FillStore;
        OnlineServicePF.InventoryUpdated -= FillStore;
    }
}
