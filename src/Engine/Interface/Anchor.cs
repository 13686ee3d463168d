namespace Duneshift.Engine.Interface;

/// <summary>
/// The part of its parent to which an element is attached, as shares of the parent's size from the bottom left. With a point, the
/// element keeps its size; with a line or an area, it is stretched with the parent.
/// </summary>
public readonly record struct Anchor(Vector2 Min, Vector2 Max)
{
    public static readonly Anchor TopLeft = At(0, 1), Top = At(0.5f, 1), TopRight = At(1, 1);

    public static readonly Anchor Left = At(0, 0.5f), Center = At(0.5f, 0.5f), Right = At(1, 0.5f);

    public static readonly Anchor BottomLeft = At(0, 0), Bottom = At(0.5f, 0), BottomRight = At(1, 0);

    public static readonly Anchor Fill = new(Vector2.Zero, Vector2.One);

    /// <summary>Across the whole width of the parent, at its top, middle or bottom.</summary>
    public static readonly Anchor AlongTop = Between(0, 1, 1, 1), AlongMiddle = Between(0, 0.5f, 1, 0.5f), AlongBottom = Between(0, 0, 1, 0);

    /// <summary>Over the whole height of the parent, at its left, center or right.</summary>
    public static readonly Anchor AlongLeft = Between(0, 0, 0, 1), AlongCenter = Between(0.5f, 0, 0.5f, 1), AlongRight = Between(1, 0, 1, 1);

    public static Anchor At(float x, float y) => new(new Vector2(x, y), new Vector2(x, y));

    public static Anchor Between(float left, float bottom, float right, float top) =>
        new(new Vector2(left, bottom), new Vector2(right, top));
}
