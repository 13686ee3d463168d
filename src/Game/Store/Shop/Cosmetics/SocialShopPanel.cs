namespace Duneshift.Game.Store;

/// <summary>What players show themselves with: avatars, emojis, lines and horns, each kind on a page.</summary>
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

    /// <summary>Chooses the page to open next; pages of other shops change nothing.</summary>
    public void SetShopType(ShopTabType shopTabType)
    {
        if (shopTabType >= ShopTabType.Avatar) m_CurrentTabIndex = shopTabType - ShopTabType.Avatar;
    }

    public override void OpenPanel()
    {
        base.OpenPanel();
        ChangeSelectedTab(m_CurrentTabIndex);
    }

    /// <param name="panelType">The page's place among the four.</param>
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
