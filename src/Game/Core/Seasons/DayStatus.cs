namespace Duneshift.Game.Core;

[UnknownAs]
public enum DayStatus
{
    Day,
    Evening,
    Night,
}
