using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Packs;

/// <summary>
/// The packs on this device, asked for by name: the file's name without its ending, wherever it lies below the folder.
/// A name is only ever looked up, so one that came from outside cannot lead to another file.
/// </summary>
public static class PackLibrary
{
    public const string Ending = ".pack";

    private static readonly Dictionary<string, Pack> m_Loaded = [];
    private static readonly Dictionary<string, PackDelivery> m_Deliveries = [];
    private static Dictionary<string, string>? m_Shipped;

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
            m_Shipped = null;
        }
    } = "";

    /// <summary>Delivers the packs that did not come with the program.</summary>
    public static PackStore Store { get; set; } = null!;

    private static Dictionary<string, string> Shipped => m_Shipped ??= List(Folder, PackStore.FolderName);

    public static bool IsShipped(string name) => Shipped.ContainsKey(name);

    /// <summary>Whether the pack can be loaded without a delivery.</summary>
    public static bool IsOnDevice(string name) => IsShipped(name) || Store.IsDelivered(name);

    /// <summary>The pack if it is loaded, else nothing.</summary>
    public static Pack? Loaded(string name)
    {
        lock (m_Loaded) return m_Loaded.GetValueOrDefault(name).OrNone();
    }

    /// <summary>The pack, read from the device if need be; nothing when it is not there or damaged. Safe on any thread.</summary>
    public static Pack? Load(string name)
    {
        lock (m_Loaded)
        {
            if (Loaded(name) is { } loaded) return loaded;
            var path = Shipped.GetValueOrDefault(name) ?? Store.DeliveredPath(name);
            if (path == null) return null;
            try
            {
                return m_Loaded[name] = Pack.Open(path);
            }
            catch (PackException fault)
            {
                Log.Error(fault.Message);
                return null;
            }
        }
    }

    /// <summary>Brings a pack to the device and loads it. Who asks while it is on its way gets the same delivery.</summary>
    public static PackDelivery Deliver(string name)
    {
        if (m_Deliveries.TryGetValue(name, out var running) && !running.Done) return running;
        return m_Deliveries[name] = new PackDelivery(name);
    }

    /// <summary>Ends the pack with everything that came from it. It stays on the device.</summary>
    public static void Unload(string name)
    {
        lock (m_Loaded)
            if (m_Loaded.Remove(name, out var pack)) pack.Unload();
    }

    internal static Dictionary<string, string> List(string folder, string? except = null)
    {
        var packs = new Dictionary<string, string>();
        if (!Directory.Exists(folder)) return packs;
        foreach (var path in Directory.EnumerateFiles(folder, "*" + Ending, SearchOption.AllDirectories))
            if (except == null || !Path.GetRelativePath(folder, path).StartsWith(except, StringComparison.Ordinal))
                packs[Path.GetFileNameWithoutExtension(path)] = path;
        return packs;
    }

    private static void Reset()
    {
        lock (m_Loaded)
        {
            foreach (var pack in m_Loaded.Values) pack.Unload();
            m_Loaded.Clear();
        }

        m_Deliveries.Clear();
        Folder = Path.Combine(AppContext.BaseDirectory, "packs");
        Store = new PackStore(Path.Combine(Folder, PackStore.FolderName));
    }
}
