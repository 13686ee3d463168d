namespace Duneshift.Engine.Interface;

/// <summary>Places its children in rows. All cells have the size of the first child.</summary>
public class Grid : Layout
{
    public int Columns { get; set; } = 3;

    protected override void Place(List<Element> children)
    {
        if (children.Count == 0) return;
        var step = children[0].Size + new Vector2(Spacing);
        for (var i = 0; i < children.Count; i++)
            PlaceAt(children[i], Padding.Left + i % Columns * step.X, Padding.Top + i / Columns * step.Y);
        var rows = (children.Count + Columns - 1) / Columns;
        Size = new Vector2(Math.Min(Columns, children.Count) * step.X, rows * step.Y)
            - new Vector2(Spacing) + new Vector2(Padding.Across, Padding.Down);
    }
}
