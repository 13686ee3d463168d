namespace Duneshift.Engine.Interface;

/// <summary>Children below each other.</summary>
public class Column : Layout
{
    /// <summary>Where narrower children stand in the column's width: 0 at its left, 1 at its right.</summary>
    public float AlignAcross { get; init; }

    protected override void Place(List<Element> children)
    {
        var (width, height) = (0f, Spacing * Math.Max(0, children.Count - 1));
        foreach (var child in children)
        {
            width = MathF.Max(width, child.Size.X);
            height += child.Size.Y;
        }

        if (FitsContent) Size = new Vector2(width + Padding.Across, height + Padding.Down);
        var room = Extent.X - Padding.Across;
        var y = Padding.Top;
        foreach (var child in children)
        {
            PlaceAt(child, Padding.Left + (room - child.Size.X) * AlignAcross, y);
            y += child.Size.Y + Spacing;
        }
    }
}
