using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class SettingsControls : RaceScreens
{
    protected override void Drive(Player player)
    {
        player.Press(Key.Escape);
        Screen.HUDPanel.OnSettingsPressed();
        // Pages turn once the window is open.
        player.Wait(0.3f);
        player.Press(Key.E);
        player.Wait(0.7f);
    }
}
