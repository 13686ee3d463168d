using System.Text;
using Duneshift.Content.Building;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Catalogues;

/// <summary>The tables that the game reads, by the names that it uses for them.</summary>
internal sealed class CataloguePack : IPackSource
{
    /// <summary>The table's name in the game and its file here, and likewise its list where the names differ.</summary>
    private static readonly (string Name, string File, string List, string ListHere)[] m_Tables =
    [
        ("CorvaneVersions", "versions.json", "", ""),
        ("GameResources", "resources.json", "", ""),
        ("VehicleLibrary", "cars.json", "VehicleList", "Cars"),
        ("MapLibrary", "maps.json", "MapList", "MapItems"),
        ("ColorLibrary", "colors.json", "", ""),
        ("SkinLibrary", "skins.json", "", ""),
        ("ChallengeModeLevels", "challenges.json", "", ""),
        ("ChatLibrary", "chats.json", "", ""),
        ("IapLibrary", "products.json", "", ""),
        ("AttributionTokens", "attribution.json", "", ""),
    ];

    public IEnumerable<PackRecipe> Recipes => [new("catalogues", Build)];

    private static void Build(PackWriter pack)
    {
        foreach (var (name, file, list, listHere) in m_Tables)
        {
            var table = Table.Read($"Catalogues/{file}").AsObject();
            if (list != "")
            {
                table[list] = table[listHere]!.DeepClone();
                table.Remove(listHere);
            }

            pack.Add($"{name}.json", Encoding.UTF8.GetBytes(table.ToJsonString()));
        }
    }
}
