namespace Duneshift.Pictures;

public sealed class Seasons : RoadTour
{
    public override int Columns => 3;

    protected override bool ShowsRoadAlone => true;

    public override void Play(Player player)
    {
        foreach (var map in new[] { "Map1", "Map2", "Map3", "Map4" })
            foreach (var season in Enum.GetValues<Season>()) Drive(player, map, season, DayStatus.Day);
    }
}
