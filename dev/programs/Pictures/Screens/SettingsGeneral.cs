/*
 * Opens the settings after Escape in a race and keeps two views, before and after a click on the
 * privacy button.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class SettingsGeneral : RaceScreens
{
    protected override void Drive(Player player)
    {
        player.Press(Key.Escape);
        Screen.HUDPanel.OnSettingsPressed();
        player.Wait(0.7f);
        player.KeepView();
        Screen.SettingsPanel.PrivacyButton.Click();
        player.Wait(0.7f);
        player.KeepView();
    }
}
