using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Store;

/// <summary>The whole shop: the dealer's cars, which are in the room behind, and the pages with everything else.</summary>
public sealed class ShopMainPanel : Element
{
    private readonly MainTabPanel m_MainTabPanel;

    public ShopMainPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            ShopPanel = new ShopPanel(),
            SocialShopPanel = new SocialShopPanel(),
            m_MainTabPanel = new MainTabPanel { Chosen = OnTabChosen },
        ];
    }

    public ShopPanel ShopPanel { get; }

    public SocialShopPanel SocialShopPanel { get; }

    public MainTabPanel MainTabPanel => m_MainTabPanel;

    public ShopType ShopType { get; private set; } = ShopType.Cars;

    /// <summary>The open page of the store, or the cars; null for the other parts.</summary>
    public ShopTabType? Page => ShopType switch { ShopType.Store => ShopPanel.ShopTabType, ShopType.Cars => ShopTabType.Cars, _ => null };

    /// <summary>Sets what <see cref="OpenPanel"/> opens.</summary>
    public void SetShopType(ShopType shopType, ShopTabType shopTabType)
    {
        ShopType = shopType;
        if (shopType == ShopType.Social) SocialShopPanel.SetShopType(shopTabType);
        else ShopPanel.SetShopType(shopTabType);
    }

    public void OpenPanel()
    {
        Shown = true;
        if (IngarageUI.Instance!.Tutorial.IsAtDealer) m_MainTabPanel.ClosePanel();
        else m_MainTabPanel.OpenPanel(ShopType);
        if (ShopType == ShopType.Social) SocialShopPanel.OpenPanel();
        else SocialShopPanel.ClosePanel();
        if (ShopType == ShopType.Store) ShopPanel.OpenPanel();
        else ShopPanel.ClosePanel();
    }

    public void ClosePanel()
    {
        SocialShopPanel.ClosePanel();
        ShopPanel.ClosePanel();
        Shown = false;
    }

    /// <summary>Whether the garage's lower bar is needed: it lists the cars.</summary>
    public bool IsBottomPanelAvailable() => ShopType == ShopType.Cars;

    private static void OnTabChosen(ShopType shopType) =>
        IngarageUI.Instance!.ChangeShopScreen(shopType, shopType switch
        {
            ShopType.Store => ShopTabType.Special,
            ShopType.Cars => ShopTabType.Cars,
            _ => ShopTabType.Avatar,
        });
}
