namespace Duneshift.Engine.Interface;

/// <summary>
/// Positions its children automatically and adapts its size to them. It only does so after a child was added, removed or resized,
/// so children can be moved by tweens in between.
/// </summary>
public abstract class Layout : Element
{
    private int m_Arranged;

    public Edges Padding { get; set; }

    /// <summary>Space between the children. Negative values let them overlap.</summary>
    public float Spacing { get; set; }

    /// <summary>Positions the children now instead of at the end of the frame.</summary>
    public void Arrange()
    {
        var placed = new List<Element>();
        foreach (var child in Children)
        {
            if (!child.Shown) continue;
            child.OnArrange();
            placed.Add(child);
        }

        Place(placed);
        m_Arranged = Signature();
    }

    protected internal sealed override void OnArrange()
    {
        for (var i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i] is { Active: true } place && Of(place) is { Alive: true } child) child.OnArrange();
        if (Signature() != m_Arranged) Arrange();
    }

    protected abstract void Place(List<Element> children);

    /// <summary>Moves a child's top left corner to a position relative to this element's top left corner.</summary>
    protected static void PlaceAt(Element child, float x, float y)
    {
        child.Anchor = Anchor.TopLeft;
        child.Position = new Vector2(x + child.Size.X * child.Pivot.X, -y - child.Size.Y * (1 - child.Pivot.Y));
    }

    private int Signature()
    {
        var hash = new HashCode();
        hash.Add(Padding);
        hash.Add(Spacing);
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var place = Object.Children[i];
            if (!place.Active || !place.Alive || Of(place) is not { } child) continue;
            hash.Add(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(child));
            hash.Add(child.Size);
        }

        return hash.ToHashCode() | 1;
    }
}
