namespace Duneshift.Pictures;

public sealed class Snow : RoadTour
{
    public override void Play(Player player)
    {
        Drive(player, "Map1", Season.Winter, DayStatus.Day, Weather.Snowy);
        Drive(player, "Map4", Season.Winter, DayStatus.Night, Weather.Snowy);
    }
}
