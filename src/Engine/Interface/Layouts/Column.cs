/*
 * Sizes itself to its children in a first pass, then stacks them from the top padding down in a
 * second.
 */
namespace Duneshift.Engine.Interface;

/// <summary>Places its children below each other.</summary>
public class Column : Layout
{
    protected override void Place(List<Element> children)
    {
        // Gaps lie only between children: three of height 20 with spacing 5 need 70. Max prevents
        // -1 gaps when there are none.
        var (width, height) = (0f, Spacing * Math.Max(0, children.Count - 1));
        foreach (var child in children)
        {
            width = MathF.Max(width, child.Size.X);
            height += child.Size.Y;
        }

        Size = new Vector2(width + Padding.Across, height + Padding.Down);
        var y = Padding.Top;
        foreach (var child in children)
        {
            PlaceAt(child, Padding.Left, y);
            y += child.Size.Y + Spacing;
        }
    }
}
