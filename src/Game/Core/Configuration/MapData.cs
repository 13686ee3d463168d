namespace Duneshift.Game.Core.Configuration;

/// <summary>What the services change about the maps of the catalogue.</summary>
public sealed class MapData
{
    public List<MapItemModel> MapItems { get; set; } = [];
}
