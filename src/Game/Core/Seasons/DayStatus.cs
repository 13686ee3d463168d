/*
 * Its number is the index into GameResources.DayTimeIcons, so both must keep the same order.
 */
namespace Duneshift.Game.Core.Seasons;

[UnknownAs]
public enum DayStatus
{
    Day,
    Evening,
    Night,
}
