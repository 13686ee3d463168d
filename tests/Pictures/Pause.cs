/*
 * Drives for 6 s with the up key held, then pictures what Escape has opened after 0.3 s.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class Pause : RaceScreens
{
    public override void Play(Player player)
    {
        StartRace(player);
        player.Hold(Key.Up, 6);
        player.Press(Key.Escape);
        player.Wait(0.3f);
    }
}
