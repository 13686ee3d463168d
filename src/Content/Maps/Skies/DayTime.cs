namespace Duneshift.Content.Maps.Skies;

internal enum DayTime
{
    Day,
    Evening,
    Night,
}
