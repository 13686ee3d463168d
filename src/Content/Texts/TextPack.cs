using Duneshift.Content.Building;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Texts;

/// <summary>The game's texts, a file for each language.</summary>
internal sealed class TextPack : IPackSource
{
    public IEnumerable<PackRecipe> Recipes => [new("texts", Build)];

    private static void Build(PackWriter pack)
    {
        foreach (var file in Directory.GetFiles(SourceFolder.Path("Texts/"), "*.txt"))
            pack.Add(Path.GetFileName(file), File.ReadAllBytes(file));
    }
}
