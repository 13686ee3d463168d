namespace Duneshift.Engine.Interface;

/// <summary>
/// Fills its parent and scales its content down if the parent is too low, so that screens made for common window shapes also fit
/// very wide ones.
/// </summary>
public sealed class Fitted : Element
{
    /// <summary>The height that the content needs.</summary>
    public required float LeastHeight { get; init; }

    protected internal override void OnArrange()
    {
        if (Parent is not { } parent) return;
        var room = parent.Extent;
        var scale = MathF.Min(1, room.Y / LeastHeight);
        (Scale, Size) = (new Vector2(scale), room / scale);
    }
}
