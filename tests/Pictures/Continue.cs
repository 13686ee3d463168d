/*
 * Starts a race and crashes, which leaves the reward panel open for the picture.
 */
namespace Duneshift.Pictures;

public sealed class Continue : RaceScreens
{
    public override void Play(Player player)
    {
        StartRace(player);
        Crash(player);
    }
}
