/*
 * Loads no scene itself and only lets half a second pass before the picture.
 */
namespace Duneshift.Pictures;

public sealed class EngineRoad : Picture
{
    public override void Play(Player player) => player.Wait(0.5f);
}
