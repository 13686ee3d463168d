namespace Duneshift.Game.Store;

/// <summary>The shop for avatars, emojis, chat texts and horns, each on its own page.</summary>
public sealed class SocialShopPanel : PagesPanel
{
    private int m_CurrentTabIndex;

    public SocialShopPanel() => Children = Frame(
    [
        .. PanelList = [new AvatarPanel(), new EmojisPanel(), new ChatsPanel(), new HornPanel()],
        SocialTabPanel = new SocialTabPanel { Chosen = ChangeSelectedTab },
    ]);

    public IReadOnlyList<ShopTypePanel> PanelList { get; }

    public SocialTabPanel SocialTabPanel { get; }

    /// <summary>Selects the page that opens next. Ignores pages of other parts of the shop.</summary>
    public void SetShopType(ShopTabType shopTabType)
    {
        if (shopTabType >= ShopTabType.Avatar) m_CurrentTabIndex = shopTabType - ShopTabType.Avatar;
    }

    public override void OpenPanel()
    {
        base.OpenPanel();
        ChangeSelectedTab(m_CurrentTabIndex);
    }

    /// <param name="panelType">The page's index.</param>
    public void ChangeSelectedTab(int panelType)
    {
        m_CurrentTabIndex = panelType;
        for (var i = 0; i < PanelList.Count; i++)
        {
            if (i == panelType) PanelList[i].OpenPanel();
            else PanelList[i].ClosePanel();
        }

        SocialTabPanel.EnableTab(panelType);
    }
}
