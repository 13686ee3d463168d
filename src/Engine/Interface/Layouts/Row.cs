namespace Duneshift.Engine.Interface;

/// <summary>Places its children side by side.</summary>
public class Row : Layout
{
    /// <summary>Vertical position of children that are lower than the row: 0 for the top, 1 for the bottom.</summary>
    public float AlignDown { get; init; } = 0.5f;

    protected override void Place(List<Element> children)
    {
        var (width, height) = (Spacing * Math.Max(0, children.Count - 1), 0f);
        foreach (var child in children)
        {
            width += child.Size.X;
            height = MathF.Max(height, child.Size.Y);
        }

        Size = new Vector2(width + Padding.Across, height + Padding.Down);
        var room = Extent.Y - Padding.Down;
        var x = Padding.Left;
        foreach (var child in children)
        {
            PlaceAt(child, x, Padding.Top + (room - child.Size.Y) * AlignDown);
            x += child.Size.X + Spacing;
        }
    }
}
