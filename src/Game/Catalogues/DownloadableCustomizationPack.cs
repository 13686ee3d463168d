using Duneshift.Engine.Packs;

namespace Duneshift.Game.Catalogues;

/// <summary>The gear in a pack: models named by kind and id, such as "Helmet_3", each with a picture of the same name.</summary>
public sealed class DownloadableCustomizationPack(Pack pack)
{
    public List<CustomizationInfo> HelmetList { get; } = Read(pack, "Helmet");

    public List<CustomizationInfo> GlovesList { get; } = Read(pack, "Gloves");

    public List<CustomizationInfo> SuitList { get; } = Read(pack, "Suit");

    private static List<CustomizationInfo> Read(Pack pack, string kind)
    {
        var items = new List<CustomizationInfo>();
        foreach (var entry in pack.Entries)
        {
            var name = Path.GetFileNameWithoutExtension(entry);
            if (!entry.EndsWith(".glb", StringComparison.Ordinal) || !name.StartsWith($"{kind}_", StringComparison.Ordinal)) continue;
            items.Add(new CustomizationInfo(pack, name) { Id = int.Parse(name.AsSpan(kind.Length + 1)) });
        }

        items.Sort((a, b) => a.Id.CompareTo(b.Id));
        return items;
    }
}
