namespace Duneshift.Pictures;

public sealed class Rain : RoadTour
{
    public override void Play(Player player)
    {
        Drive(player, "Map1", Season.Summer, DayStatus.Day, Weather.Rainy);
        Drive(player, "Map2", Season.Summer, DayStatus.Evening, Weather.Rainy);
        Drive(player, "Map4", Season.Summer, DayStatus.Day, Weather.Rainy);
        Drive(player, "Map4", Season.Summer, DayStatus.Night, Weather.Rainy);
    }
}
