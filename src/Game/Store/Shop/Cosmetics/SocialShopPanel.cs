using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>What players show themselves with: avatars, emojis, lines and horns, each kind on a page.</summary>
public sealed class SocialShopPanel : Element
{
    /// <summary>Room for the tabs of the whole shop.</summary>
    private const float LeftEdge = 224;

    private int m_CurrentTabIndex;

    public SocialShopPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.78f), CatchesPointers = true },
            new Element
            {
                Anchor = Anchor.Fill, Margin = new Edges(LeftEdge, 0, Measure.ScreenMargin, 0),
                Children =
                [
                    new Fitted
                    {
                        LeastHeight = 1080,
                        Children =
                        [
                            .. PanelList = [new AvatarPanel(), new EmojisPanel(), new ChatsPanel(), new HornPanel()],
                            SocialTabPanel = new SocialTabPanel { Dock = Anchor.Bottom, Y = 48, Chosen = ChangeSelectedTab },
                        ],
                    },
                ],
            },
        ];
    }

    public IReadOnlyList<ShopTypePanel> PanelList { get; }

    public SocialTabPanel SocialTabPanel { get; }

    /// <summary>Chooses the page to open next; pages of other shops change nothing.</summary>
    public void SetShopType(ShopTabType shopTabType)
    {
        if (shopTabType >= ShopTabType.Avatar) m_CurrentTabIndex = shopTabType - ShopTabType.Avatar;
    }

    public void OpenPanel()
    {
        Shown = true;
        ChangeSelectedTab(m_CurrentTabIndex);
    }

    public void ClosePanel() => Shown = false;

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
