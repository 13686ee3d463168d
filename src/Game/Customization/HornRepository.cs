/*
 * Holds the horns twice, in a dictionary for lookups by id and in a list for going through them.
 * The constructor fills both from the shipped pack, and Download adds the other pack once and then
 * raises Downloaded. Both packs pass through Read, which takes the ids from the entry names, and
 * AddHorn.
 */
using Duneshift.Engine;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Customization;

/// <summary>All horns, named "Horn" and their id in the packs. Only the plain one comes with the game.</summary>
public sealed class HornRepository
{
    private const string PackName = "hornpack";
    private const string SoundName = "Horn";

    private static readonly OnePerRun<HornRepository> m_Instance = new(() => new HornRepository(PackLibrary.Load("sounds/horn")));

    private readonly Dictionary<int, HornInfo> m_Horns = [];
    private readonly List<HornInfo> m_HornList = [];
    private bool m_PackDownloaded;

    internal HornRepository(Pack? shipped)
    {
        DefaultHorn = Read(shipped).FirstOrDefault();
        if (DefaultHorn == null) Log.Error("DefaultHorn not set!!!");
        else AddHorn(DefaultHorn);
    }

    /// <summary>Raised when the pack with the other horns was loaded.</summary>
    public event Action? Downloaded;

    public static HornRepository Instance => m_Instance.Value;

    public HornInfo? DefaultHorn { get; }

    public IReadOnlyList<HornInfo> HornList => m_HornList;

    /// <summary>Makes sure that the catalogue exists.</summary>
    public void Initialize() { }

    public HornInfo? GetHornInfo(int id) => m_Horns.GetValueOrDefault(id);

    public bool HornExists(int id) => m_Horns.ContainsKey(id);

    /// <summary>Downloads the pack with all other horns.</summary>
    public void Download()
    {
        // AddPack gets the returned pack at once and is also the callback for a later one. It
        // bears null and repeated calls, so the first real pack counts.
        if (!m_PackDownloaded) AddPack(AssetManager.GetOrRequestAssetBundle(PackName, AddPack));
    }

    /// <summary>
    /// "Horn12" gets the id 12. A name that begins with "Horn" but goes on with anything but a
    /// number makes int.Parse throw.
    /// </summary>
    private static IEnumerable<HornInfo> Read(Pack? pack) => (pack?.Entries ?? [])
        .Select(entry => Path.GetFileNameWithoutExtension(entry))
        .Where(name => name.StartsWith(SoundName, StringComparison.Ordinal))
        .Select(name => new HornInfo(pack!, name) { Id = int.Parse(name.AsSpan(SoundName.Length)) })
        .OrderBy(horn => horn.Id);

    private void AddPack(Pack? pack)
    {
        if (pack == null || m_PackDownloaded) return;
        foreach (var horn in Read(pack))
        {
            horn.LoadedByRuntimeAsset = true;
            AddHorn(horn);
        }

        // Set before the event, so that a handler which calls Download doesn't request the pack
        // again.
        m_PackDownloaded = true;
        Downloaded?.Invoke();
    }

    private void AddHorn(HornInfo horn)
    {
        // The first horn with an id stays, and the list grows only with the dictionary, so both
        // hold the same horns.
        if (m_Horns.TryAdd(horn.Id, horn)) m_HornList.Add(horn);
    }
}
