using Duneshift.Content.Catalogues;

namespace Duneshift.Content.Maps;

/// <summary>The values for one road in the table of maps.</summary>
internal sealed record MapFigures(string Name, string Landscape, float[] Lanes, int[] LaneDirections, float LimitLeft,
    float LimitRight)
{
    public static MapFigures[] Read() => Table.Read<MapFigures>("Catalogues/maps.json", "MapItems");
}
