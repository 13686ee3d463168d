/*
 * Drives for 3 s, presses Escape and calls the HUD panel's settings handler, then pictures what is
 * open 0.7 s later.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class SettingsGeneral : RaceScreens
{
    public override void Play(Player player)
    {
        StartRace(player);
        player.Hold(Key.Up, 3);
        player.Press(Key.Escape);
        Screen.HUDPanel.OnSettingsPressed();
        player.Wait(0.7f);
    }
}
