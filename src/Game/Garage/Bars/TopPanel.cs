using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>The balances and the way to the settings.</summary>
public sealed class TopPanel : Element
{
    private readonly FrameRateLabel m_FPSText;

    public TopPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            new FrameRateSwitch { OnClick = RefreshGui },
            m_FPSText = new FrameRateLabel { Dock = Anchor.Top, Position = new Vector2(0, -20) },
            Balances = new Row
            {
                Dock = Anchor.TopRight, Position = new Vector2(-132, -29), Spacing = 44,
                Children = [UserDiamond = new Balance(Icons.Diamond, Palette.Gem), UserGold = new Balance(Icons.Coin, Palette.Gold)],
            },
            SettingsButton = new IconButton
            {
                Dock = Anchor.TopRight, Position = new Vector2(-32, -20), Size = new Vector2(Measure.Target), Icon = Icons.Settings,
                OnClick = OnSettingsPressed,
            },
        ];
    }

    public Element Balances { get; }

    public Pressable SettingsButton { get; }

    public Balance UserGold { get; }

    public Balance UserDiamond { get; }

    public void RefreshGui()
    {
        (UserGold.Total, UserDiamond.Total) = (Inventory.Instance.Coins, Inventory.Instance.Diamonds);
        m_FPSText.Shown = Registry.ShowFPS;
    }

    public void OnSettingsPressed()
    {
        IngarageUI.Instance!.ChangeScreen(GarageScreen.Settings, ScreenTransition.Modal);
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendSettingsOpen();
    }
}
