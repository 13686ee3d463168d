using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;

namespace Duneshift.Game.Customization;

/// <summary>The screen on which the player dresses the driver, with the driver on the left and the pages on the right.</summary>
public sealed class MainCharacterCustomizationPanel : Element
{
    private readonly FocusMemory m_FocusMemory = new();

    public MainCharacterCustomizationPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 230) },
            new Row
            {
                Dock = Anchor.TopRight, Position = new Vector2(-Measure.ScreenMargin, -29), Spacing = 44,
                Children = [UserDiamond = new Balance(Icons.Diamond, Palette.Gem), UserGold = new Balance(Icons.Coin, Palette.Gold)],
            },
            TabPanel = new CharacterCustomizationTabPanel(),
        ];
    }

    public CharacterCustomizationTabPanel TabPanel { get; }

    public Balance UserGold { get; }

    public Balance UserDiamond { get; }

    public void OpenPanel(CustomizationType tabType)
    {
        m_FocusMemory.Remember();
        Shown = true;
        // Start with a view of the whole driver, from which the camera moves to the page's part.
        GarageManager.Instance?.EnterCharacterCustomization();
        TabPanel.OpenPanel(tabType);
        RefreshGui();
        foreach (var page in Enum.GetValues<CustomizationType>()) CharacterCustomizationPanel.ReadAhead(page);
    }

    public void ClosePanel()
    {
        TabPanel.ClosePanel();
        GarageManager.Instance?.ExitCharacterCustomization();
        Shown = false;
        m_FocusMemory.Restore();
    }

    /// <summary>Updates balances and pages with what the player has now.</summary>
    public void RefreshGui()
    {
        ShowBalances();
        if (Shown) TabPanel.Current.Refresh();
    }

    /// <summary>Another account may own and wear something else.</summary>
    public void OnLogin() => TabPanel.OnLogin();

    protected override void OnCreated() => OnlineServicePF.BalanceChanged += ShowBalances;

    protected override void OnDestroyed() => OnlineServicePF.BalanceChanged -= ShowBalances;

    private void ShowBalances() => (UserGold.Total, UserDiamond.Total) = PracticeShop.Instance.SeenMoney;
}
