/*
 * Leaves the whole course of the race to the inherited DriveAndCrash.
 */
namespace Duneshift.Pictures;

public sealed class Continue : RaceScreens
{
    protected override void Drive(Player player)
    {
        DriveAndCrash(player);
    }
}
