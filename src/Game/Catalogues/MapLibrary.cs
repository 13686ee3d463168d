/*
 * Holds the maps for MapRepository, which keeps the first of equal names.
 */
namespace Duneshift.Game.Catalogues;

public sealed class MapLibrary
{
    public List<MapItem> MapList { get; set; } = [];
}
