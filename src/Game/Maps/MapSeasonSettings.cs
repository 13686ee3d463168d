/*
 * Lists a map's seasons; Map applies the first entry that matches the season.
 */
namespace Duneshift.Game.Maps;

public sealed class MapSeasonSettings
{
    public List<MapSeason> Seasons { get; set; } = [];
}
