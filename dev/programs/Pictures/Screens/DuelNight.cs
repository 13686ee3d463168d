/*
 * Repeats the views of Duel in a race at night.
 */
namespace Duneshift.Pictures;

public sealed class DuelNight : Duel
{
    protected override DayStatus Time => DayStatus.Night;
}
