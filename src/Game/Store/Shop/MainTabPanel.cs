using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>The tabs for the parts of the shop, in the same place in all of them.</summary>
public sealed class MainTabPanel : Element
{
    private const float Step = 94;
    private const float GrowSeconds = 0.1f;
    private const float Top = 390;

    /// <summary>Height of the tabs and the strip of cars below them.</summary>
    private const float RoomBelow = 430;

    /// <summary>Width beyond the screen's edge, which hides the rounded corners at the left.</summary>
    private const float Hidden = 12;

    private static readonly Vector2 m_Size = new(178 + Hidden, 76);
    private static readonly Vector2 m_SelectedSize = new(208 + Hidden, 88);

    private ShopType m_ShopTabType;

    public MainTabPanel()
    {
        (Dock, Position, Shown) = (Anchor.TopLeft, new Vector2(-Hidden, -Top), false);
        MainTabs = new Dictionary<ShopType, TabButton>
        {
            [ShopType.Store] = CreateTab(ShopType.Store, Icons.Shop, "ID_Store"),
            [ShopType.Cars] = CreateTab(ShopType.Cars, Icons.Car, "ID_Cars"),
            [ShopType.Social] = CreateTab(ShopType.Social, Icons.Star, "ID_Extras"),
        };
        foreach (var tab in MainTabs.Values)
        {
            tab.Y = -Step * Children.Count - m_SelectedSize.Y / 2;
            Add(tab);
        }
    }

    public IReadOnlyDictionary<ShopType, TabButton> MainTabs { get; }

    /// <summary>Opens another part of the shop on its first page.</summary>
    public required Action<ShopType> Chosen { private get; init; }

    public void OpenPanel(ShopType tabType)
    {
        (m_ShopTabType, Shown) = (tabType, true);
        foreach (var (type, tab) in MainTabs)
        {
            tab.Selected = type == tabType;
            tab.SizeTo(tab.Selected ? m_SelectedSize : m_Size, GrowSeconds);
        }
    }

    public void ClosePanel() => Shown = false;

    public void OnTabClick(ShopType tabType)
    {
        if (tabType == m_ShopTabType) return;
        SoundManager.Instance.PlayButtonClick();
        Chosen(tabType);
    }

    protected override void OnArrange() => Y = -MathF.Min(Top, Parent!.Height - RoomBelow);

    private TabButton CreateTab(ShopType type, Icon icon, string key) => new TabButton
    {
        Anchor = Anchor.TopLeft, Pivot = new Vector2(0, 0.5f), Size = m_Size, Icon = icon, OnClick = () => OnTabClick(type),
    }.Localized(key);
}
