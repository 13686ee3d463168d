using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>Draws the part of the stage within an area.</summary>
internal static class StagePainter
{
    private static readonly Painter m_Painter = new();

    /// <param name="canvas">A surface as large as the window. The area is cleared first.</param>
    /// <param name="area">In canvas units.</param>
    /// <param name="pixelsPerUnit">The size of a canvas unit on the surface.</param>
    public static void Draw(SKCanvas canvas, in Area area, float pixelsPerUnit)
    {
        var pixels = new SKRectI(
            (int)MathF.Floor(area.X * pixelsPerUnit), (int)MathF.Floor(area.Y * pixelsPerUnit),
            (int)MathF.Ceiling(area.Right * pixelsPerUnit), (int)MathF.Ceiling(area.Bottom * pixelsPerUnit));
        canvas.Save();
        canvas.ClipRect(pixels);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(pixelsPerUnit);
        foreach (var element in Stage.Elements)
        {
            var seen = element.Seen;
            if (!element.Draws || seen.IsInScene || seen.Alpha <= 0.002f || !seen.Bounds.Overlaps(area)) continue;
            Draw(element, m_Painter, canvas, element.Kept);
        }

        canvas.Restore();
    }

    /// <summary>Draws a single element at its place on the canvas, from its picture if there is one.</summary>
    public static void Draw(Element element, Painter painter, SKCanvas canvas, KeptPicture? picture = null)
    {
        var seen = element.Seen;
        canvas.Save();
        if (seen.Clip != null) ApplyClip(canvas, seen.Clip);
        canvas.Concat(Painter.ToSkia(seen.ToCanvas));
        painter.Begin(canvas, seen.Extent, seen.Alpha);
        if (picture != null) painter.Picture(picture, element.Overhang);
        else element.OnDraw(painter);
        canvas.Restore();
    }

    private static void ApplyClip(SKCanvas canvas, Element clip)
    {
        var seen = clip.Seen;
        if (seen.Clip != null) ApplyClip(canvas, seen.Clip);
        var area = SKRect.Create(0, 0, seen.Extent.X, seen.Extent.Y);
        var toCanvas = Painter.ToSkia(seen.ToCanvas);
        if (clip.ClipRadius <= 0 && seen.ToCanvas is { M12: 0, M21: 0 })
        {
            canvas.ClipRect(toCanvas.MapRect(area), SKClipOperation.Intersect, true);
            return;
        }

        using var rounded = new SKPathBuilder();
        rounded.AddRoundRect(new SKRoundRect(area, clip.ClipRadius));
        using var path = rounded.Detach();
        path.Transform(toCanvas);
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
    }
}
