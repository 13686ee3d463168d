using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Where an element stands: lengths in canvas units, with y pointing up. The pivot is the point of the element that is
/// placed, and about which it turns and grows.
/// </summary>
public partial class Element
{
    public Anchor Anchor { get; set; } = Anchor.Center;

    /// <summary>As a share of the element's size, from its bottom left corner.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>The way from the anchor to the pivot.</summary>
    public Vector2 Position { get; set; }

    /// <summary>The element's size or, along a stretched side, what it has beyond its anchors.</summary>
    public Vector2 Size { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees about each axis: z turns counter-clockwise, x and y tip the element like a card.</summary>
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

    /// <summary>Anchor and pivot at the same place, so that a corner of the element sticks to that corner.</summary>
    public Anchor Dock
    {
        init => (Anchor, Pivot) = (value, (value.Min + value.Max) / 2);
    }

    /// <summary>Distances of a stretched element from the sides of its parent. Set the pivot before.</summary>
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

    /// <summary>The width as it is seen on the canvas, before scaling.</summary>
    public float Width => Extent.X;

    public float Height => Extent.Y;

    /// <summary>Width and height with what the anchors stretch.</summary>
    public virtual Vector2 Extent =>
        Anchor.Min == Anchor.Max || Parent is not { } parent ? Size : Size + (Anchor.Max - Anchor.Min) * parent.Extent;

    /// <summary>Where the pivot is on the canvas, from its bottom left corner.</summary>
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

    /// <summary>From the element as it is drawn, with y down from its top left corner, to the canvas.</summary>
    public Matrix3x2 ToCanvas => Parent is { } parent ? ToParent(Extent, parent.Extent) * parent.ToCanvas : Matrix3x2.Identity;

    /// <summary>A point of the window, in pixels from its top left, as the way from the element's pivot.</summary>
    public Vector2 ToLocal(Vector2 screenPoint)
    {
        if (!Matrix3x2.Invert(ToCanvas, out var inverse)) return Vector2.Zero;
        var drawn = Vector2.Transform(screenPoint / Canvas.PixelsPerUnit, inverse);
        var extent = Extent;
        return new Vector2(drawn.X - extent.X * Pivot.X, extent.Y * (1 - Pivot.Y) - drawn.Y);
    }

    /// <summary>A point given as the way from the pivot, in window pixels from the top left.</summary>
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
