using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Interface;

/// <summary>
/// The position of an element, in canvas units with y up. The pivot is the point of the element that <see cref="Position"/> refers
/// to, and around which it is rotated and scaled.
/// </summary>
public partial class Element
{
    public Anchor Anchor { get; set; } = Anchor.Center;

    /// <summary>As a share of the element's size, from its bottom left corner.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 Position { get; set; }

    /// <summary>The element's size. Along a stretched side, how much larger it is than the distance between its anchors.</summary>
    public Vector2 Size { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees around each axis: z turns counter-clockwise, x and y tip the element like a card.</summary>
    public Vector3 Rotation { get; set; }

    public float X
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    public float Y
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    /// <summary>
    /// Sets anchor and pivot together, so that for example the element's corner is at the same corner of its parent.
    /// </summary>
    public Anchor Dock
    {
        init => (Anchor, Pivot) = (value, (value.Min + value.Max) / 2);
    }

    /// <summary>Distances of a stretched element from the sides of its parent. Set the pivot first.</summary>
    public Edges Margin
    {
        get
        {
            var low = Position - Size * Pivot;
            var high = low + Size;
            return new Edges(low.X, -high.Y, -high.X, low.Y);
        }
        set
        {
            Size = new Vector2(-value.Across, -value.Down);
            Position = new Vector2(value.Left, value.Bottom) + Size * Pivot;
        }
    }

    /// <summary>The actual width on the canvas, before scaling.</summary>
    public float Width => Extent.X;

    public float Height => Extent.Y;

    /// <summary>The actual width and height, including any stretching by the anchors.</summary>
    public virtual Vector2 Extent =>
        Anchor.Min == Anchor.Max || Parent is not { } parent ? Size : Size + (Anchor.Max - Anchor.Min) * parent.Extent;

    /// <summary>The position of the pivot on the canvas, from the bottom left.</summary>
    public Vector2 CanvasPosition
    {
        get
        {
            var extent = Extent;
            var seen = Vector2.Transform(new Vector2(extent.X * Pivot.X, extent.Y * (1 - Pivot.Y)), ToCanvas);
            return new Vector2(seen.X, CanvasHeight - seen.Y);
        }
        set
        {
            if (Parent is not { } parent || !Matrix3x2.Invert(parent.ToCanvas, out var inverse)) return;
            var within = Vector2.Transform(new Vector2(value.X, CanvasHeight - value.Y), inverse);
            var size = parent.Extent;
            Position = new Vector2(within.X, size.Y - within.Y) - AnchorPoint(size);
        }
    }

    /// <summary>The transform from drawing coordinates, with y down from the element's top left corner, to the canvas.</summary>
    public Matrix3x2 ToCanvas => Parent is { } parent ? ToParent(Extent, parent.Extent) * parent.ToCanvas : Matrix3x2.Identity;

    /// <summary>Converts window pixels from the top left into a position relative to the pivot.</summary>
    public Vector2 ToLocal(Vector2 screenPoint)
    {
        if (!Matrix3x2.Invert(ToCanvas, out var inverse)) return Vector2.Zero;
        var drawn = Vector2.Transform(screenPoint / Canvas.PixelsPerUnit, inverse);
        var extent = Extent;
        return new Vector2(drawn.X - extent.X * Pivot.X, extent.Y * (1 - Pivot.Y) - drawn.Y);
    }

    /// <summary>Converts a position relative to the pivot into window pixels from the top left.</summary>
    public Vector2 ToScreen(Vector2 local)
    {
        var extent = Extent;
        var drawn = new Vector2(local.X + extent.X * Pivot.X, extent.Y * (1 - Pivot.Y) - local.Y);
        return Vector2.Transform(drawn, ToCanvas) * Canvas.PixelsPerUnit;
    }

    private static float CanvasHeight => Screen.Height / Canvas.PixelsPerUnit;

    private Vector2 AnchorPoint(Vector2 parentSize) => (Anchor.Min + (Anchor.Max - Anchor.Min) * Pivot) * parentSize;

    internal Matrix3x2 ToParent(Vector2 extent, Vector2 parentSize)
    {
        var pivot = new Vector2(extent.X * Pivot.X, extent.Y * (1 - Pivot.Y));
        var place = AnchorPoint(parentSize) + Position;
        place.Y = parentSize.Y - place.Y;
        if (Rotation == Vector3.Zero && Scale == Vector2.One) return Matrix3x2.CreateTranslation(place - pivot);

        var tipped = new Vector2(MathF.Cos(Rotation.Y * Maths.ToRadians), MathF.Cos(Rotation.X * Maths.ToRadians));
        return Matrix3x2.CreateTranslation(-pivot)
            * Matrix3x2.CreateScale(Scale * tipped)
            * Matrix3x2.CreateRotation(-Rotation.Z * Maths.ToRadians)
            * Matrix3x2.CreateTranslation(place);
    }
}
