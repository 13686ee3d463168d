using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Catalogues;

/// <summary>The maps that can be raced on.</summary>
public sealed class MapRepository
{
    public const string DefaultMap = "Map1";

    private static readonly OnePerRun<MapRepository> m_Instance =
        new(() => new MapRepository(DataAssets.Load<MapLibrary>("MapLibrary")));

    private readonly Dictionary<string, MapItem> m_Maps = [];
    private readonly List<MapItem> m_MapList = [];
    private readonly List<string> m_LoadedBundles = [];

    internal MapRepository(MapLibrary? library)
    {
        foreach (var map in library?.MapList ?? [])
            if (m_Maps.TryAdd(map.Name, map)) m_MapList.Add(map);
    }

    /// <summary>Raised with the map's name when its downloaded model is loaded.</summary>
    public event Action<string>? MapDownloaded;

    public static MapRepository Instance => m_Instance.Value;

    public List<MapItem> MapList => m_MapList;

    /// <summary>A road into the evening, for windows that mean the game itself and no particular map.</summary>
    public Texture? EveningView => GetMapInfo("Map3")?.GetView(Season.Summer, DayStatus.Evening);

    /// <summary>Makes sure that the catalogue exists.</summary>
    public void Initialize() { }

    public MapItem? GetMapInfo(string? map) => map == null ? null : m_Maps.GetValueOrDefault(map);

    public bool MapExists(string mapName) => m_Maps.ContainsKey(mapName);

    public bool IsMapReady(string mapName) => GetMapInfo(mapName) is { Ready: true };

    /// <summary>Replaces an entry with a changed copy.</summary>
    public void UpdateMapInfoCopy(MapItem mapItemOld, MapItem mapItem)
    {
        var place = m_MapList.IndexOf(mapItemOld);
        if (place < 0 || !m_Maps.ContainsKey(mapItem.Name)) return;
        m_MapList[place] = mapItem;
        m_Maps[mapItem.Name] = mapItem;
    }

    /// <summary>Creates an instance of the map, or returns null if its model isn't on the device.</summary>
    public Map? CreateMap(string mapName)
    {
        if (GetMapInfo(mapName) is not { } info || info.Prefab is not { } prefab) return null;
        var map = prefab.Copy(name: mapName).Get<Map>();
        map?.LaneDirections = [.. info.LaneDirections];
        return map;
    }

    /// <summary>Downloads the map's pack, and loads it if requested.</summary>
    public void Download(string mapName, bool loadToMemory)
    {
        if (GetMapInfo(mapName) is not { Ready: false } map) return;
        Registry.StoppedAssets.Remove(map.PackName);
        var pack = AssetManager.GetOrRequestAssetBundle(map.PackName, delivered =>
        {
            if (loadToMemory) Attach(mapName, delivered);
        });
        if (loadToMemory) Attach(mapName, pack);
    }

    /// <summary>Stops a map's download. After that it is only continued when the player asks for it.</summary>
    public void Cancel(string mapName)
    {
        if (GetMapInfo(mapName) is not { Progress: not null } map) return;
        AssetManager.Cancel(map.PackName);
        Registry.StoppedAssets.Add(map.PackName);
        Registry.Save();
    }

    /// <summary>
    /// Downloads all maps that didn't come with the game in the background, except those that the player stopped.
    /// </summary>
    public void FetchQuietly()
    {
        foreach (var map in m_MapList.ToArray())
            if (!map.Ready && !Registry.StoppedAssets.Contains(map.PackName)) Download(map.Name, loadToMemory: true);
    }

    /// <summary>
    /// The maps whose content is on the device, loaded or not. Content of an earlier release doesn't count: it would have to be
    /// downloaded again, while the opponent would already be on another map.
    /// </summary>
    public List<string> GetAvailableMaps() =>
        [.. m_MapList.Where(map => map.Ready || PackLibrary.IsOnDevice(map.PackName)).Select(map => map.Name)];

    /// <summary>Unloads all downloaded maps except one.</summary>
    public void UnloadMaps(string ignoreMap)
    {
        var leaving = m_LoadedBundles.FindAll(bundle => bundle != ignoreMap.ToLowerInvariant());
        leaving.ForEach(AssetManager.UnloadAssetBundle);
        m_LoadedBundles.RemoveAll(leaving.Contains);
    }

    private void Attach(string mapName, Pack? pack)
    {
        if (pack == null || GetMapInfo(mapName) is not { Ready: false } map || !pack.Has($"{mapName}.glb")) return;
        if (!m_LoadedBundles.Contains(map.PackName)) m_LoadedBundles.Add(map.PackName);
        var ready = map.Clone();
        ready.Delivered = pack;
        ready.LoadedByRuntimeAsset = true;
        UpdateMapInfoCopy(map, ready);
        if (!Registry.DownloadedMaps.Contains(mapName))
        {
            Registry.DownloadedMaps.Add(mapName);
            Registry.Save();
        }

        MapDownloaded?.Invoke(mapName);
    }
}
