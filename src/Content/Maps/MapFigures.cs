using Duneshift.Content.Catalogues;

namespace Duneshift.Content.Maps;

/// <summary>What the table of maps says about one road.</summary>
internal sealed record MapFigures(string Name, string Landscape, float[] Lanes, int[] LaneDirections, float LimitLeft,
    float LimitRight)
{
    public static MapFigures[] Read() => Table.Read<MapFigures>("Catalogues/maps.json", "MapItems");
}
