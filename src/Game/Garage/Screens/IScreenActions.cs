namespace Duneshift.Game.Garage;

/// <summary>Opens and closes the panels of each screen.</summary>
public interface IScreenActions
{
    void EnterGarageScreen(GarageScreen garageScreen, Action? enterCallback);

    void ExitGarageScreen(GarageScreen garageScreen);

    /// <summary>Closes the panel of a screen that was opened over another.</summary>
    void CloseModalPanel(GarageScreen screen);
}
