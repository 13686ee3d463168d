/*
 * Keeps a scrolling grid of shop cards in step with the goods on sale. Subclasses choose the
 * goods, the card type and the approximate card width. FillStore is the one path for refreshing:
 * it runs on opening, on a change of language and on each service event subscribed to while the
 * page is enabled. Cards and goods are matched by index, so both lists must have the same length
 * and order.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Store;

/// <summary>
/// A page of cards in as many columns as there is room for. While open, it is updated with the services' reports.
/// </summary>
public abstract class ExpressionPanel : ShopTypePanel, ILocalized
{
    private const float Gap = 16;

    private readonly List<ExpressionItem> m_Items = [];
    private readonly Grid m_Parent;
    private readonly ScrollDetect m_Detect;

    protected ExpressionPanel()
    {
        Margin = new Edges(0, 148, 0, 148);
        var list = Add(new ScrollView { Anchor = Anchor.Fill, Content = m_Parent = new Grid { Dock = Anchor.TopLeft, Spacing = Gap } });
        m_Detect = Object.Add<ScrollDetect>(detect => detect.ContentSR = list);
    }

    public IReadOnlyList<ExpressionItem> Items => m_Items;

    /// <summary>About how wide a card should be.</summary>
    protected abstract float CardWidth { get; }

    public override void InitPanel() => FillStore();

    /// <summary>Fills the page with what is on sale, and marks what the player owns.</summary>
    public void FillStore()
    {
        var goods = GoodsOf(OnlineServicePF.GetExpressionShopView());
        // Cards are rebuilt only when the count changes. Otherwise they are reused and just get
        // new data, which keeps the button objects, and any pending state on them, through a
        // refresh.
        if (goods.Count != m_Items.Count)
        {
            m_Parent.Clear();
            m_Items.Clear();
            m_Items.AddRange(goods.Select(_ => m_Parent.Add(CreateCard())));
            foreach (var item in m_Items) item.List = m_Detect;
        }

        for (var i = 0; i < goods.Count; i++) m_Items[i].InitPanel(goods[i]);
        // Comes after the filling because cards that were just created haven't been told yet
        // whether a video is available.
        UpdateRewardedButtonAvailability(AdManager.Instance.IsRewardedVideoAvailable());
    }

    /// <summary>Disables the buttons for videos while none is available.</summary>
    public void UpdateRewardedButtonAvailability(bool available)
    {
        foreach (var item in m_Items) item.UpdateRewardedButtonAvailability(available);
    }

    public void OnLocalize() => FillStore();

    protected abstract List<PurchasableView> GoodsOf(ExpressionShopView shop);

    protected abstract ExpressionItem CreateCard();

    protected override void OnEnabled()
    {
        InitPanel();
        OnlineServicePF.InventoryUpdated += FillStore;
        OnlineServicePF.PlayerProfileReceived += FillStore;
        OnlineServicePF.RewardedAdCountersModel.ModelUpdated += FillStore;
        AdManager.Instance.OnRewardedAvailabilityChanged += UpdateRewardedButtonAvailability;
        // Needs the filled cards: the first one with a visible price button is suggested for
        // focus, and none if all are owned or locked.
        if (m_Items.Find(item => item.BuyButton.Shown) is { } first) Focus.Suggest(first.BuyButton);
    }

    protected override void OnDisabled()
    {
        // Mirrors OnEnabled line by line. A handler left subscribed would go on refilling a closed
        // page and be added twice on the next opening.
        OnlineServicePF.InventoryUpdated -= FillStore;
        OnlineServicePF.PlayerProfileReceived -= FillStore;
        OnlineServicePF.RewardedAdCountersModel.ModelUpdated -= FillStore;
        AdManager.Instance.OnRewardedAvailabilityChanged -= UpdateRewardedButtonAvailability;
    }

    protected override void OnArrange()
    {
        // Each column takes a card and a gap, and the extra Gap makes up for the last column
        // having none. A width of 1600 with cards of 534 gives 1616 / 550 = 2.94, so 3 columns of
        // about 522.7. At least one column remains on a narrow page.
        var columns = Math.Max(1, (int)MathF.Round((Width + Gap) / (CardWidth + Gap)));
        var width = (Width + Gap) / columns - Gap;
        m_Parent.Columns = columns;
        foreach (var item in m_Items) item.Size = item.Size with { X = width };
    }
}
