/*
 * Presses Escape some way into a race and waits briefly for the result.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class Pause : RaceScreens
{
    protected override void Drive(Player player)
    {
        player.Wait(8);
        player.Press(Key.Escape);
        player.Wait(0.3f);
    }
}
