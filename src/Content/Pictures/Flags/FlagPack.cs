using Duneshift.Content.Building;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Pictures.Flags;

/// <summary>A picture for every country, named by its code, and the list of them all.</summary>
internal sealed class FlagPack : IPackSource
{
    /// <summary>Stands for no country in particular.</summary>
    private const string m_Default = "ZZ";

    private const int m_Width = 120;
    private const int m_Height = 80;

    public IEnumerable<PackRecipe> Recipes => [new("flags", ["Pictures/Flags"], Build)];

    private static void Build(PackWriter pack)
    {
        var flags = File.ReadLines(SourceFolder.Path("Pictures/Flags/flags.txt"))
            .Where(line => line.Length > 0 && !line.StartsWith('#'))
            .ToDictionary(line => line[..2], line => line[3..]);
        foreach (var (code, shapes) in flags)
        {
            var painted = shapes.StartsWith('=') ? flags[shapes[2..]] : shapes;
            pack.Add($"{code}.png", FlagPainter.Paint(painted, m_Width, m_Height));
        }

        pack.AddTable("CountryLibrary", new
        {
            Default = new { Code = m_Default },
            CountryList = flags.Keys.Where(code => code != m_Default).Select(code => new { Code = code }).ToArray(),
        });
    }
}
