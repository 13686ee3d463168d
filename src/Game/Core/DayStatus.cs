/*
 * Names three times of day, numbered 0 to 2 in order.
 */
namespace Duneshift.Game.Core;

public enum DayStatus
{
    Day,
    Evening,
    Night,
}
