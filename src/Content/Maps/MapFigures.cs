using System.Text.Json;
using Duneshift.Content.Building;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Maps;

/// <summary>What the table of maps says about one road.</summary>
internal sealed record MapFigures(string Name, string Landscape, float[] Lanes, int[] LaneDirections, float LimitLeft,
    float LimitRight)
{
    private sealed record Table(MapFigures[] MapItems);

    public static MapFigures[] Read() =>
        JsonSerializer.Deserialize<Table>(File.ReadAllBytes(SourceFolder.Path("Catalogues/maps.json")),
            PackJson.Options)!.MapItems;
}
