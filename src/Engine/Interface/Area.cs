namespace Duneshift.Engine.Interface;

/// <summary>A rectangle in drawing coordinates: x to the right, y down from the top.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Bottom => Y + Height;

    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool IsEmpty => Width <= 0 || Height <= 0;

    public static Area Around(Vector2 center, float width, float height) =>
        new(center.X - width / 2, center.Y - height / 2, width, height);

    public Area Inset(float by) => new(X + by, Y + by, Width - 2 * by, Height - 2 * by);

    public Area Inset(in Edges edges) =>
        new(X + edges.Left, Y + edges.Top, Width - edges.Across, Height - edges.Down);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;

    public bool Overlaps(in Area other) => X < other.Right && other.X < Right && Y < other.Bottom && other.Y < Bottom;

    public Area Join(in Area other)
    {
        var (x, y) = (MathF.Min(X, other.X), MathF.Min(Y, other.Y));
        return new Area(x, y, MathF.Max(Right, other.Right) - x, MathF.Max(Bottom, other.Bottom) - y);
    }

    public Area Cut(in Area other)
    {
        var (x, y) = (MathF.Max(X, other.X), MathF.Max(Y, other.Y));
        return new Area(x, y, MathF.Max(0, MathF.Min(Right, other.Right) - x), MathF.Max(0, MathF.Min(Bottom, other.Bottom) - y));
    }

    /// <summary>The bounding rectangle after a transformation.</summary>
    public Area Under(in Matrix3x2 matrix)
    {
        var a = Vector2.Transform(new Vector2(X, Y), matrix);
        var b = Vector2.Transform(new Vector2(Right, Y), matrix);
        var c = Vector2.Transform(new Vector2(X, Bottom), matrix);
        var d = a + (b - a) + (c - a);
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Area(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
