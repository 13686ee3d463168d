using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The store, with pages side by side between which the player scrolls.</summary>
public sealed class ShopPanel : PagesPanel, ILocalized
{
    private const float PageHeight = 745;
    private const float PageWidth = 1632;
    private const float Gap = 48;

    /// <summary>The pages from left to right.</summary>
    private static readonly ShopTabType[] m_Types = [ShopTabType.Special, ShopTabType.Consumable, ShopTabType.Gold, ShopTabType.Diamond];

    private readonly Carousel m_Content;

    public ShopPanel() => Children = Frame(
    [
        m_Content = new Carousel
        {
            Anchor = Anchor.AlongCenter, Size = new Vector2(PageWidth, 0), Clips = true, PageWidth = PageWidth + Gap,
            Pages = PanelList = [new SpecialPanel(), ConsumablePanel = new ConsumablePanel(), new GoldPanel(), new DiamondPanel()],
        },
        new PlayMoneyNotice { Dock = Anchor.Bottom, Y = 126, Size = new Vector2(PageWidth, 36) },
        ShopTabPanel = new ShopTabPanel { Chosen = page => UpdatePanel(m_Types[page]) },
    ]);

    /// <summary>The pages from left to right.</summary>
    public IReadOnlyList<ShopTypePanel> PanelList { get; }

    public ConsumablePanel ConsumablePanel { get; }

    public FuelPanel FuelPanel => ConsumablePanel.FuelPanel;

    public ShopTabPanel ShopTabPanel { get; }

    /// <summary>Shows the contents of an offer. The garage adds it in front of its bars.</summary>
    public StoreInfoPopup Info { get; } = new();

    /// <summary>The open page, or the one that opens next.</summary>
    public ShopTabType ShopTabType { get; private set; } = ShopTabType.Special;

    public void SetShopType(ShopTabType shopTabType)
    {
        if (m_Types.Contains(shopTabType)) ShopTabType = shopTabType;
    }

    public override void OpenPanel()
    {
        base.OpenPanel();
        PracticeShop.Instance.Refresh();
        Select(ShopTabType);
        m_Content.GoTo(m_Types.IndexOf(ShopTabType), 0);
    }

    /// <summary>Scrolls to a page.</summary>
    public void UpdatePanel(ShopTabType tabType)
    {
        Select(tabType);
        m_Content.Page = m_Types.IndexOf(tabType);
    }

    /// <summary>Only if the store is open, since pages are refilled when they open.</summary>
    public void OnLocalize()
    {
        if (Shown) Refill();
    }

    protected override void OnCreated()
    {
        foreach (var page in PanelList) (page.Anchor, page.Size, page.Shown) = (Anchor.Center, new Vector2(PageWidth, PageHeight), true);
        m_Content.PageChanged += page => Select(m_Types[page]);
    }

    protected override void OnEnabled() => OnlineServicePF.BundleOfferRedeemed += Refill;

    protected override void OnDisabled() => OnlineServicePF.BundleOfferRedeemed -= Refill;

    /// <summary>Selects a page; only that one reacts to presses and keys.</summary>
    private void Select(ShopTabType tabType)
    {
        ShopTabType = tabType;
        ShopTabPanel.EnableTab(m_Types.IndexOf(tabType));
        for (var i = 0; i < PanelList.Count; i++) PanelList[i].Reachable = m_Types[i] == tabType;
        if (PanelList[m_Types.IndexOf(tabType)].Entry is { } entry) Focus.Suggest(entry);
    }

    private void Refill()
    {
        foreach (var page in PanelList) page.InitPanel();
    }
}
