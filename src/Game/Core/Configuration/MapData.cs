namespace Duneshift.Game.Core.Configuration;

/// <summary>The services' changes to the catalogue of maps.</summary>
public sealed class MapData
{
    public List<MapItemModel> MapItems { get; set; } = [];
}
