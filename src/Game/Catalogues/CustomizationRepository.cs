/*
 * Keeps one list of gear per kind, filled first from the shipped pack and later from the
 * downloaded one. The constructor puts each kind's default at the head of its list and the other
 * pieces behind it. Download requests the second pack, and Attach appends its pieces and then
 * raises Downloaded. Both ways end in Add, which skips ids that are already listed and stores
 * clones, so the flags set here don't touch the library's own objects.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Catalogues;

/// <summary>Helmets, gloves and suits for the driver. Most of them are in a pack that is downloaded later.</summary>
public sealed class CustomizationRepository
{
    public const string PackName = "customizationpack";

    /// <summary>The pack of the gear that comes with the game.</summary>
    private const string ShippedPack = "gear";

    private static readonly OnePerRun<CustomizationRepository> m_Instance = new(() => new CustomizationRepository(LoadLibrary()));

    /// <summary>
    /// Indexed by the value of CustomizationType: Helmet 0, Gloves 1, Skins 2. Another kind needs
    /// another list here.
    /// </summary>
    private readonly List<CustomizationInfo>[] m_Infos = [[], [], []];
    private readonly List<Texture> m_Tiers;

    internal CustomizationRepository(CustomizationLibrary? library)
    {
        // These are the library's own objects, while GetDefault returns the marked clones from the
        // lists.
        DefaultHelmet = library?.DefaultHelmet;
        DefaultGloves = library?.DefaultGloves;
        DefaultSuit = library?.DefaultSuit;
        m_Tiers = library?.Tiers ?? [];
        if (library == null) return;
        // Each default must go in before its list, because AddDefault marks whatever stands at
        // index 0.
        AddDefault(CustomizationType.Helmet, DefaultHelmet, "DefaultHelmet");
        Add(CustomizationType.Helmet, library.Helmets);
        AddDefault(CustomizationType.Gloves, DefaultGloves, "DefaultGloves");
        Add(CustomizationType.Gloves, library.Gloves);
        AddDefault(CustomizationType.Skins, DefaultSuit, "DefaultSuit");
        Add(CustomizationType.Skins, library.Suits);
    }

    /// <summary>Raised when the pack with the other gear was loaded.</summary>
    public event Action? Downloaded;

    public static CustomizationRepository Instance => m_Instance.Value;

    public CustomizationInfo? DefaultHelmet { get; }

    public CustomizationInfo? DefaultGloves { get; }

    public CustomizationInfo? DefaultSuit { get; }

    public List<CustomizationInfo> HelmetCustomizationList => m_Infos[(int)CustomizationType.Helmet];

    public List<CustomizationInfo> GlovesCustomizationList => m_Infos[(int)CustomizationType.Gloves];

    public List<CustomizationInfo> SuitCustomizationList => m_Infos[(int)CustomizationType.Skins];

    public bool PackDownloaded { get; private set; }

    /// <summary>Makes sure that the catalogue exists.</summary>
    public void Initialize() { }

    public CustomizationInfo? GetCustomizationInfo(CustomizationType type, int id) => GetInfos(type)?.Find(info => info.Id == id);

    /// <summary>
    /// Null for a value outside the enum, which GetCustomizationInfo passes on as null.
    /// </summary>
    public List<CustomizationInfo>? GetInfos(CustomizationType type) => m_Infos.ElementAtOrDefault((int)type);

    public CustomizationInfo? GetDefault(CustomizationType type) => GetInfos(type)?.Find(info => info.IsDefault);

    public Texture GetTier(int index) => m_Tiers[index];

    /// <summary>Downloads the pack with the other gear.</summary>
    public void Download()
    {
        // The pack may come as the return value or through the callback; Attach takes either and
        // ignores null.
        if (!PackDownloaded) Attach(AssetManager.GetOrRequestAssetBundle(PackName, Attach));
    }

    private static CustomizationLibrary? LoadLibrary()
    {
        if (PackLibrary.Load(ShippedPack) is not { } pack) return null;
        var gear = new DownloadableCustomizationPack(pack);
        // Gear lists are sorted by id, so each default is the piece with the lowest id. Badges are
        // sorted as text: Tier_10 would come before Tier_2.
        return new CustomizationLibrary
        {
            DefaultHelmet = gear.HelmetList.FirstOrDefault(),
            DefaultGloves = gear.GlovesList.FirstOrDefault(),
            DefaultSuit = gear.SuitList.FirstOrDefault(),
            Helmets = gear.HelmetList,
            Gloves = gear.GlovesList,
            Suits = gear.SuitList,
            Tiers = [.. pack.Entries.Where(entry => entry.StartsWith("Tier_", StringComparison.Ordinal)).Order(StringComparer.Ordinal)
                .Select(entry => pack.Texture(Path.GetFileNameWithoutExtension(entry)))],
        };
    }

    private void Attach(Pack? pack)
    {
        if (PackDownloaded || pack == null) return;
        var gear = new DownloadableCustomizationPack(pack);
        Add(CustomizationType.Helmet, gear.HelmetList, delivered: true);
        Add(CustomizationType.Gloves, gear.GlovesList, delivered: true);
        Add(CustomizationType.Skins, gear.SuitList, delivered: true);
        // Set before the event, so that a handler sees the finished state and can't attach the
        // pack again by calling Download.
        PackDownloaded = true;
        Downloaded?.Invoke();
    }

    private void AddDefault(CustomizationType type, CustomizationInfo? info, string name)
    {
        if (info == null)
        {
            Log.Error($"{name} not set!!!");
            return;
        }

        Add(type, [info]);
        // The mark goes on the stored clone, since Clone clears it.
        m_Infos[(int)type][0].IsDefault = true;
    }

    private void Add(CustomizationType type, List<CustomizationInfo> items, bool delivered = false)
    {
        foreach (var item in items)
        {
            // The first piece with an id wins: a delivered helmet 3 is skipped if a shipped helmet
            // 3 is listed. This also drops the default when its full list follows.
            if (GetCustomizationInfo(type, item.Id) != null) continue;
            var copy = item.Clone();
            copy.LoadedByRuntimeAsset = delivered;
            m_Infos[(int)type].Add(copy);
        }
    }
}
