using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>Opens and closes the panels that belong to each screen.</summary>
internal sealed class ScreenPanels(IngarageUI ui) : IScreenActions
{
    public void EnterGarageScreen(GarageScreen garageScreen, Action? enterCallback)
    {
        enterCallback?.Invoke();
        if (PanelOf(garageScreen) is { } panel) panel.Shown = true;
    }

    public void ExitGarageScreen(GarageScreen garageScreen)
    {
        if (garageScreen == GarageScreen.CarInterior) ui.CarInteriorPanel.ClosePanel();
        else if (PanelOf(garageScreen) is { } panel) panel.Shown = false;
    }

    public void CloseModalPanel(GarageScreen screen) => ExitGarageScreen(screen);

    private Element? PanelOf(GarageScreen screen) => screen switch
    {
        GarageScreen.Shop => ui.ShopMainPanel,
        GarageScreen.ModeSelection => ui.GameModePanel,
        GarageScreen.MapSelection => ui.MapSelectPanel,
        GarageScreen.ChallengeMode => ui.ChallengeModePanel,
        GarageScreen.Loading => ui.SinglePlayerLoadingPanel,
        GarageScreen.Settings => ui.SettingsPanel,
        GarageScreen.CarInterior => ui.CarInteriorPanel,
        _ => null,
    };
}
