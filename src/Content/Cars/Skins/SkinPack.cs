using Duneshift.Content.Building;

namespace Duneshift.Content.Cars.Skins;

/// <summary>The pictures of all skins, named as in the table of skins.</summary>
internal sealed class SkinPack : IPackSource
{
    public IEnumerable<PackRecipe> Recipes =>
    [
        new("skins", pack => Parallel.ForEach(SkinDrawings.All, drawing =>
        {
            using var canvas = new SkinCanvas();
            drawing.Value(canvas);
            pack.AddTexture(canvas.Finish(drawing.Key));
        })),
    ];
}
