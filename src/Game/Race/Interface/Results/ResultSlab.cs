using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The dark ground of a result, whose edge leans over the still picture of the race.</summary>
public sealed class ResultSlab : Element
{
    private const float BottomEdge = 1110;

    /// <summary>On a lower screen the results shrink, and the slab with them: the driver stands beside it.</summary>
    private const float UsualHeight = 980;

    /// <summary>Degrees between the edge and the ground.</summary>
    public float EdgeAngle { get; private set => Change(ref field, value); } = 74.3f;

    public Color EdgeColor { get; set => Change(ref field, value); } = Palette.Orange;

    /// <summary>The edge stands steeper on squarer screens.</summary>
    public void FitTo(Resolution resolution)
    {
        EdgeAngle = Maths.Lerp(72.5f, 76, AspectRatioHandler.SquarenessOf(AspectRatioHandler.GetAspectFromResolution(resolution)));
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var edge = BottomEdge * MathF.Min(1, area.Height / UsualHeight);
        var lean = area.Height / MathF.Tan(EdgeAngle * Maths.ToRadians);
        painter.Polygon(
            [new(-4, -4), new(edge + lean, -4), new(edge, area.Bottom + 4), new(-4, area.Bottom + 4)], Palette.Panel.WithAlpha(0.94f));
        var line = new Vector2(34, 0);
        var (top, bottom) = (new Vector2(edge + lean, -4), new Vector2(edge, area.Bottom + 4));
        painter.Polygon([top + line, top + line + new Vector2(13, 0), bottom + line + new Vector2(13, 0), bottom + line], EdgeColor);
    }
}
