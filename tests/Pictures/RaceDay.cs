/*
 * Holds the up key for 6 s in the scene that is already open, loading none itself.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

public sealed class RaceDay : Picture
{
    public override void Play(Player player) => player.Hold(Key.Up, 6);
}
