using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class SettingsControls : RaceScreens
{
    protected override void Drive(Player player)
    {
        player.Press(Key.Escape);
        Screen.HUDPanel.OnSettingsPressed();
        // Pages can only be changed after the window has opened.
        player.Wait(0.3f);
        player.Press(Key.E);
        player.Wait(0.7f);
    }
}
