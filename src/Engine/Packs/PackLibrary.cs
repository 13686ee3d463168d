using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Packs;

/// <summary>
/// All packs by name: "cars/prius", or just "prius" if the name is unique. Names are only looked up in a list, never used as paths,
/// so a name from outside can't lead to another file.
/// </summary>
public static class PackLibrary
{
    public const string Ending = ".pack";

    /// <summary>The subfolder with packs that are only delivered when they are needed.</summary>
    public const string OnDemand = "on-demand";

    /// <summary>Packs that are loaded or being read. Lazy, so that only callers who want the same pack wait for it.</summary>
    private static readonly Dictionary<PackPlace, Lazy<Pack?>> m_Loaded = [];

    private static readonly Dictionary<PackPlace, PackDelivery> m_Deliveries = [];
    private static Dictionary<string, PackPlace>? m_Places;

    static PackLibrary()
    {
        Reset();
        HostReset.Register(Reset);
    }

    /// <summary>The folder with the packs that came with the program.</summary>
    public static string Folder
    {
        get;
        set
        {
            field = value;
            m_Places = null;
        }
    } = "";

    private static Dictionary<string, PackPlace> Places => m_Places ??= FindPlaces();

    /// <summary>Whether the pack is part of the installation.</summary>
    public static bool IsShipped(string name) => Find(name) is { IsOnDemand: false };

    /// <summary>Whether the pack can be delivered on demand.</summary>
    public static bool IsOffered(string name) => Find(name) is { IsOnDemand: true };

    /// <summary>Whether the pack can be loaded without being delivered first.</summary>
    public static bool IsOnDevice(string name) => Find(name) is { } place && FileOnDevice(place) != null;

    /// <summary>Size of the pack in bytes, or 0 if there is none with this name.</summary>
    public static long SizeOf(string name) => Find(name) is { } place ? new FileInfo(place.File).Length : 0;

    /// <summary>The pack if it is loaded, or null.</summary>
    public static Pack? Loaded(string name)
    {
        if (Find(name) is not { } place) return null;
        lock (m_Loaded) return m_Loaded.GetValueOrDefault(place) is { IsValueCreated: true } pack ? pack.Value.OrNone() : null;
    }

    /// <summary>The names of all loaded packs.</summary>
    public static List<string> LoadedNames
    {
        get
        {
            lock (m_Loaded) return [.. m_Loaded.Where(pack => pack.Value is { IsValueCreated: true, Value: not null }).Select(pack => pack.Key.Name)];
        }
    }

    /// <summary>Loads the pack if it isn't loaded yet. Null if it isn't on the device or is damaged. Thread-safe.</summary>
    public static Pack? Load(string name)
    {
        if (Find(name) is not { } place) return null;
        Lazy<Pack?>? pack;
        lock (m_Loaded)
        {
            if (!m_Loaded.TryGetValue(place, out pack)) m_Loaded[place] = pack = new Lazy<Pack?>(() => Read(place));
        }

        if (pack.Value.OrNone() is { } loaded) return loaded;
        // Don't remember the failure: the pack may have been delivered by the next call.
        lock (m_Loaded)
            if (m_Loaded.GetValueOrDefault(place) == pack) m_Loaded.Remove(place);
        return null;
    }

    /// <summary>
    /// Delivers a pack to the device and loads it. While a delivery is running, further calls return the same one.
    /// </summary>
    public static PackDelivery Deliver(string name)
    {
        if (Find(name) is not { } place) return new PackDelivery(name, null);
        if (m_Deliveries.TryGetValue(place, out var running) && !running.Done) return running;
        return m_Deliveries[place] = new PackDelivery(name, place);
    }

    /// <summary>Unloads the pack and destroys its templates. The file stays on the device.</summary>
    public static void Unload(string name)
    {
        if (Find(name) is not { } place) return;
        Lazy<Pack?>? pack;
        lock (m_Loaded) m_Loaded.Remove(place, out pack);
        pack?.Value?.Unload();
    }

    /// <summary>Forgets all loaded packs, so that they are read again when next used.</summary>
    /// <param name="withContent">Also destroys their templates. Otherwise everything that is in use stays valid.</param>
    public static void UnloadAll(bool withContent)
    {
        foreach (var name in LoadedNames)
        {
            if (withContent) Unload(name);
            else if (Find(name) is { } place) lock (m_Loaded) m_Loaded.Remove(place);
        }
    }

    private static Pack? Read(PackPlace place)
    {
        if (FileOnDevice(place) is not { } file) return null;
        try
        {
            return Pack.Open(file);
        }
        catch (PackException fault)
        {
            Log.Error(fault.Message);
            if (place.IsOnDemand) PackStore.Forget(place);
            return null;
        }
    }

    private static PackPlace? Find(string name) => Places.GetValueOrDefault(name);

    private static string? FileOnDevice(PackPlace place) => place.IsOnDemand ? PackStore.FindDelivered(place) : place.File;

    private static Dictionary<string, PackPlace> FindPlaces()
    {
        if (!Directory.Exists(Folder)) return [];
        var places = Directory.EnumerateFiles(Folder, "*" + Ending, SearchOption.AllDirectories).Select(file =>
        {
            var name = Path.GetRelativePath(Folder, file)[..^Ending.Length].Replace('\\', '/');
            var isOnDemand = name.StartsWith(OnDemand + "/", StringComparison.Ordinal);
            return new PackPlace(isOnDemand ? name[(OnDemand.Length + 1)..] : name, file, isOnDemand);
        }).ToList();

        var found = places.ToDictionary(place => place.Name);
        foreach (var sameName in places.GroupBy(place => Path.GetFileName(place.Name)))
            if (sameName.Count() == 1) found.TryAdd(sameName.Key, sameName.Single());
        return found;
    }

    private static void Reset()
    {
        foreach (var delivery in m_Deliveries.Values) delivery.End();
        m_Deliveries.Clear();
        lock (m_Loaded)
        {
            // Skip packs that couldn't be read: asking for their value would throw again.
            foreach (var pack in m_Loaded.Values.Where(pack => pack.IsValueCreated)) pack.Value?.Unload();
            m_Loaded.Clear();
        }

        Folder = Path.Combine(AppContext.BaseDirectory, "packs");
    }
}
