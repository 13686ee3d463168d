using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Packs;

/// <summary>
/// All packs by name: "cars/prius", or "prius" alone where no other has that name. A name is only ever looked up, so one
/// that came from outside cannot lead to another file.
/// </summary>
public static class PackLibrary
{
    public const string Ending = ".pack";

    /// <summary>Below it lie the packs that are fetched when they are needed.</summary>
    public const string OnDemand = "on-demand";

    /// <summary>Loaded packs and those being read; only who wants the same pack waits for the reading.</summary>
    private static readonly Dictionary<PackPlace, Lazy<Pack?>> m_Loaded = [];

    private static readonly Dictionary<PackPlace, PackDelivery> m_Deliveries = [];
    private static Dictionary<string, PackPlace>? m_Places;

    static PackLibrary()
    {
        Reset();
        HostReset.Register(Reset);
    }

    /// <summary>Where the packs lie that came with the program.</summary>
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

    /// <summary>Whether the pack came with the program.</summary>
    public static bool IsShipped(string name) => Find(name) is { IsOnDemand: false };

    /// <summary>Whether the pack can be fetched.</summary>
    public static bool IsOffered(string name) => Find(name) is { IsOnDemand: true };

    /// <summary>Whether the pack can be loaded without a delivery.</summary>
    public static bool IsOnDevice(string name) => Find(name) is { } place && FileOnDevice(place) != null;

    /// <summary>How large the pack is, in bytes; 0 for one that there is not.</summary>
    public static long SizeOf(string name) => Find(name) is { } place ? new FileInfo(place.File).Length : 0;

    /// <summary>The pack if it is loaded, else nothing.</summary>
    public static Pack? Loaded(string name)
    {
        if (Find(name) is not { } place) return null;
        lock (m_Loaded) return m_Loaded.GetValueOrDefault(place) is { IsValueCreated: true } pack ? pack.Value.OrNone() : null;
    }

    /// <summary>The packs in memory.</summary>
    public static List<string> LoadedNames
    {
        get
        {
            lock (m_Loaded) return [.. m_Loaded.Where(pack => pack.Value is { IsValueCreated: true, Value: not null }).Select(pack => pack.Key.Name)];
        }
    }

    /// <summary>The pack, read from the device if need be; nothing when it is not there or damaged. Safe on any thread.</summary>
    public static Pack? Load(string name)
    {
        if (Find(name) is not { } place) return null;
        Lazy<Pack?>? pack;
        lock (m_Loaded)
        {
            if (!m_Loaded.TryGetValue(place, out pack)) m_Loaded[place] = pack = new Lazy<Pack?>(() => Read(place));
        }

        if (pack.Value.OrNone() is { } loaded) return loaded;
        // It may be there the next time.
        lock (m_Loaded)
            if (m_Loaded.GetValueOrDefault(place) == pack) m_Loaded.Remove(place);
        return null;
    }

    /// <summary>Brings a pack to the device and loads it. Who asks while it is on its way gets the same delivery.</summary>
    public static PackDelivery Deliver(string name)
    {
        if (Find(name) is not { } place) return new PackDelivery(name, null);
        if (m_Deliveries.TryGetValue(place, out var running) && !running.Done) return running;
        return m_Deliveries[place] = new PackDelivery(name, place);
    }

    /// <summary>Ends the pack with everything that came from it. It stays on the device.</summary>
    public static void Unload(string name)
    {
        if (Find(name) is not { } place) return;
        Lazy<Pack?>? pack;
        lock (m_Loaded) m_Loaded.Remove(place, out pack);
        pack?.Value?.Unload();
    }

    /// <summary>Forgets all packs.</summary>
    /// <param name="withContent">Also ends everything that came from them; else only what is asked for next is read anew.</param>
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
            // One that couldn't be read would fail here again, and with it every later start.
            foreach (var pack in m_Loaded.Values.Where(pack => pack.IsValueCreated)) pack.Value?.Unload();
            m_Loaded.Clear();
        }

        Folder = Path.Combine(AppContext.BaseDirectory, "packs");
    }
}
