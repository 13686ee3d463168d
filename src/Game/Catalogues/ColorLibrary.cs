/*
 * Holds the paints in the order that ColorManager's indexes follow.
 */
namespace Duneshift.Game.Catalogues;

public sealed class ColorLibrary
{
    public List<ColorInfo> Colors { get; set; } = [];
}
