using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>Darkens the screen and blocks presses, except for one element.</summary>
public sealed class Backdrop : Element
{
    private const float Room = 24;

    private readonly Image[] m_Sides = new Image[4];

    public Backdrop()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        for (var i = 0; i < m_Sides.Length; i++)
            m_Sides[i] = Add(new Image { Dock = Anchor.BottomLeft, Color = Palette.Ink.WithAlpha(0.72f), CatchesPointers = true });
    }

    /// <summary>Leaves an element free; null leaves everything free.</summary>
    /// <param name="overhang">How far parts of it hang out on its left.</param>
    public void Lift(Element? element, float overhang = 0)
    {
        Shown = element != null;
        if (element == null) return;
        var size = element.Extent;
        var low = element.CanvasPosition - size * element.Pivot - new Vector2(Room + overhang, Room);
        var high = low + size + new Vector2(2 * Room + overhang, 2 * Room);
        var whole = Extent;
        Place(0, Vector2.Zero, whole with { Y = low.Y });
        Place(1, new Vector2(0, high.Y), whole);
        Place(2, new Vector2(0, low.Y), new Vector2(low.X, high.Y));
        Place(3, new Vector2(high.X, low.Y), whole with { Y = high.Y });
    }

    private void Place(int side, Vector2 low, Vector2 high) =>
        (m_Sides[side].Position, m_Sides[side].Size) = (low, Vector2.Max(high - low, Vector2.Zero));
}
