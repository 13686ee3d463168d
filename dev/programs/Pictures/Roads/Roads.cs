namespace Duneshift.Pictures;

/// <summary>Every map by day, in the evening and at night.</summary>
public sealed class Roads : RoadTour
{
    public override int Columns => 3;

    protected override bool ShowsRoadAlone => true;

    public override void Play(Player player)
    {
        foreach (var map in new[] { "Map1", "Map2", "Map3", "Map4" })
            foreach (var time in Enum.GetValues<DayStatus>()) Drive(player, map, Season.Summer, time, distance: 800 * (int)time);
    }
}
