/*
 * Pairs a season with its daylight settings; Map uses the first match for a time of day.
 */
namespace Duneshift.Game.Maps;

public sealed class MapSeason
{
    public Season Season { get; set; }

    public List<MapDaylightSettings> DaylightSettings { get; set; } = [];
}
