/*
 * Presses Escape during a race, then calls the exit handler of the HUD and waits briefly.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class Quit : RaceScreens
{
    protected override void Drive(Player player)
    {
        player.Wait(5);
        player.Press(Key.Escape);
        Screen.HUDPanel.OnExitPressed();
        player.Wait(0.6f);
    }
}
