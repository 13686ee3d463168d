using Duneshift.Content.Building;
using Duneshift.Content.Pictures.Sketching;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Pictures.Flags;

/// <summary>A picture for every country, named by its code, and the list of them all.</summary>
internal sealed class FlagPack : IPackSource
{
    /// <summary>The code for an unknown country.</summary>
    private const string UnknownCountry = "ZZ";

    private const int PixelsPerUnit = 4;

    public IEnumerable<PackRecipe> Recipes => [new("flags", Build)];

    private static void Build(PackWriter pack)
    {
        var flags = Sketch.ReadAll("Pictures/Flags/flags.txt");
        foreach (var flag in flags) pack.Add($"{flag.Name}.png", SketchPainter.Paint(flag, 30, 20, PixelsPerUnit));
        pack.AddTable("CountryLibrary", new
        {
            Default = new { Code = UnknownCountry },
            CountryList = flags.Where(flag => flag.Name != UnknownCountry).Select(flag => new { Code = flag.Name }).ToArray(),
        });
    }
}
