namespace Duneshift.Engine.Interface;

/// <summary>The state of an element on the canvas when it was last arranged.</summary>
internal sealed class Seen
{
    /// <summary>True if its look has changed since it was last drawn.</summary>
    public bool IsStale { get; set; } = true;

    /// <summary>The transform from its top left corner to the canvas.</summary>
    public Matrix3x2 ToCanvas { get; set; }

    public Vector2 Extent { get; set; }

    public float Alpha { get; set; }

    /// <summary>The part of the canvas that it can draw to, after all clipping.</summary>
    public Area Bounds { get; set; }

    /// <summary>The nearest parent that clips it.</summary>
    public Element? Clip { get; set; }

    /// <summary>True if the scene's last pass draws it instead of the interface.</summary>
    public bool IsInScene { get; set; }

    public bool IsReachable { get; set; }

    /// <summary>The number of the last pass in which it was visible.</summary>
    public int Pass { get; set; }

    /// <summary>Whether a point of the canvas, with y down, is on the element.</summary>
    public bool Covers(Vector2 point) =>
        Matrix3x2.Invert(ToCanvas, out var inverse) && new Area(0, 0, Extent.X, Extent.Y).Contains(Vector2.Transform(point, inverse));
}
