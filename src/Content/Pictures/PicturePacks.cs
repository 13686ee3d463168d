/*
 * Offers a recipe for each sketch file; when its callback runs, it reads that file and adds a PNG
 * for each sketch in it.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Pictures.Sketching;

namespace Duneshift.Content.Pictures;

/// <summary>The menus' pictures, a pack for each file of sketches.</summary>
internal sealed class PicturePacks : IPackSource
{
    /// <summary>
    /// In units: at 10 pixels per unit a picture is 240 pixels wide and high, at 6 it is 144.
    /// </summary>
    private const int FieldSize = 24;

    public IEnumerable<PackRecipe> Recipes =>
    [
        Recipe("avatars", "Pictures/Avatars/avatars.txt", pixelsPerUnit: 10),
        Recipe("emojis", "Pictures/Emojis/emojis.txt", pixelsPerUnit: 6),
        Recipe("icons", "Pictures/Icons/icons.txt", pixelsPerUnit: 6),
        Recipe("rewards", "Pictures/Rewards/rewards.txt", pixelsPerUnit: 10),
    ];

    private static PackRecipe Recipe(string name, string file, int pixelsPerUnit) => new(
        name,
        pack =>
        {
            foreach (var sketch in Sketch.ReadAll(file))
                pack.Add($"{sketch.Name}.png", SketchPainter.Paint(sketch, FieldSize, FieldSize, pixelsPerUnit));
        });
}
