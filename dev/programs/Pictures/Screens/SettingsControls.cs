using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class SettingsControls : RaceScreens
{
    protected override void Drive(Player player)
    {
        player.Press(Key.Escape);
        Screen.HUDPanel.OnSettingsPressed();
        player.Press(Key.E);
        player.Wait(0.7f);
    }
}
