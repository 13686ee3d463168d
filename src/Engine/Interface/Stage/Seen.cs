namespace Duneshift.Engine.Interface;

/// <summary>How an element stood on the canvas when it was last arranged.</summary>
internal sealed class Seen
{
    /// <summary>Its looks changed since it was drawn.</summary>
    public bool IsStale { get; set; } = true;

    /// <summary>From its own top left corner to the canvas.</summary>
    public Matrix3x2 ToCanvas { get; set; }

    public Vector2 Extent { get; set; }

    public float Alpha { get; set; }

    /// <summary>What it can draw to, on the canvas and after all clipping.</summary>
    public Area Bounds { get; set; }

    /// <summary>The nearest element above that clips it.</summary>
    public Element? Clip { get; set; }

    /// <summary>The last pass over the scene draws it, not the interface.</summary>
    public bool IsInScene { get; set; }

    public bool IsReachable { get; set; }

    /// <summary>The pass that saw it last.</summary>
    public int Pass { get; set; }

    /// <summary>Whether a point of the canvas, y down, lies on the element.</summary>
    public bool Covers(Vector2 point) =>
        Matrix3x2.Invert(ToCanvas, out var inverse) && new Area(0, 0, Extent.X, Extent.Y).Contains(Vector2.Transform(point, inverse));
}
