/*
 * Drives for 5 s, presses Escape and calls the HUD panel's exit handler directly, without a click,
 * then pictures the screen 0.6 s later.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class Quit : RaceScreens
{
    public override void Play(Player player)
    {
        StartRace(player);
        player.Hold(Key.Up, 5);
        player.Press(Key.Escape);
        Screen.HUDPanel.OnExitPressed();
        player.Wait(0.6f);
    }
}
