using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Draws the elements. Coordinates are canvas units from the element's top left corner, with y down. The element's opacity is
/// applied to everything.
/// </summary>
public sealed partial class Painter
{
    private const int MostPlates = 200;

    /// <summary>
    /// The area that an icon can cover, in its own units. Without bounds, a layer would be as large as the window.
    /// </summary>
    private static readonly SKRect m_IconArea = new(-2, -2, 26, 26);

    private readonly SKPaint m_Paint = new();
    private readonly SKRoundRect m_Rounded = new();
    private readonly ShaderCache m_Shaders = new();
    private readonly SmoothPictures m_SmoothPictures = new();
    private readonly Dictionary<(Vector2 Size, float Radius, bool RightLeans), SKPath> m_LeaningPlates = [];
    private SKCanvas m_Canvas = null!;
    private float m_Alpha = 1;
    private float m_GroupAlpha = 1;

    /// <summary>The area of the element.</summary>
    public Area Area { get; private set; }

    /// <summary>Called for each text, with its transform to the canvas and the visible area there.</summary>
    internal Action<TextLayout, SKMatrix, SKRectI>? Wrote { get; init; }

    public void Box(in Area area, Fill fill, float radius = Measure.Radius)
    {
        if (area.IsEmpty) return;
        Prepare(fill, area.Y, area.Bottom);
        m_Canvas.DrawRoundRect(ToRect(area), radius, radius, m_Paint);
    }

    /// <summary>Draws a border inside an area.</summary>
    public void Frame(in Area area, Color color, float width = 2, float radius = Measure.Radius)
    {
        PrepareLine(color, width);
        var rect = ToRect(area.Inset(width / 2));
        m_Canvas.DrawRoundRect(rect, MathF.Max(0, radius - width / 2), MathF.Max(0, radius - width / 2), m_Paint);
    }

    /// <summary>Draws smoked glass, the background of everything over the 3D picture.</summary>
    public void Glass(in Area area, float strength = 0.66f, float radius = Measure.Radius)
    {
        Box(area, Palette.Ink.WithAlpha(strength), radius);
        m_Canvas.Save();
        ClipRounded(area, radius);
        var sheen = area with { Height = MathF.Min(area.Height, 90) };
        Box(sheen, new Fill(Color.White.WithAlpha(0.08f), Color.White.WithAlpha(0)), 0);
        m_Canvas.Restore();
    }

    /// <summary>Draws a plate with slanted sides.</summary>
    public void Leaning(in Area area, Fill fill, float radius = Measure.Radius, bool rightLeans = true)
    {
        var key = (new Vector2(area.Width, area.Height), radius, rightLeans);
        if (!m_LeaningPlates.TryGetValue(key, out var path))
        {
            var lean = area.Height * Measure.Lean;
            if (m_LeaningPlates.Count > MostPlates) m_LeaningPlates.Clear();
            m_LeaningPlates[key] = path = RoundedPath.Around(
            [
                new(lean, 0), new(area.Width, 0), new(area.Width - (rightLeans ? lean : 0), area.Height), new(0, area.Height),
            ], radius);
        }

        m_Canvas.Save();
        m_Canvas.Translate(area.X, area.Y);
        Prepare(fill, 0, area.Height);
        m_Canvas.DrawPath(path, m_Paint);
        m_Canvas.Restore();
    }

    public void Polygon(ReadOnlySpan<Vector2> corners, Fill fill, float radius = 0)
    {
        using var path = RoundedPath.Around(corners, radius);
        var bounds = path.Bounds;
        Prepare(fill, bounds.Top, bounds.Bottom);
        m_Canvas.DrawPath(path, m_Paint);
    }

    public void Circle(Vector2 center, float radius, Fill fill)
    {
        Prepare(fill, center.Y - radius, center.Y + radius);
        m_Canvas.DrawCircle(center.X, center.Y, radius, m_Paint);
    }

    /// <summary>Draws a part of a circle. Angles are clockwise from the right.</summary>
    public void Arc(Vector2 center, float radius, float start, float sweep, Color color, float width, bool hasRoundEnds = false)
    {
        if (MathF.Abs(sweep) < 0.01f) return;
        PrepareLine(color, width, hasRoundEnds);
        m_Canvas.DrawArc(SKRect.Create(center.X - radius, center.Y - radius, 2 * radius, 2 * radius), start, sweep, false, m_Paint);
    }

    public void Line(Vector2 from, Vector2 to, Color color, float width, bool hasRoundEnds = false)
    {
        PrepareLine(color, width, hasRoundEnds);
        m_Canvas.DrawLine(from.X, from.Y, to.X, to.Y, m_Paint);
    }

    /// <summary>Draws a soft shadow below a box.</summary>
    public void Shadow(in Area area, float strength = 0.6f, float blur = 34, float down = 18, float radius = Measure.Radius)
    {
        Prepare(Palette.Ink.WithAlpha(strength));
        // Skia builds a shader for each blur radius, so animated shadows must keep theirs.
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2 * Canvas.PixelsPerUnit, respectCTM: false);
        m_Paint.MaskFilter = soft;
        m_Canvas.DrawRoundRect(ToRect(area with { Y = area.Y + down }), radius, radius, m_Paint);
        m_Paint.MaskFilter = null;
    }

    /// <summary>Draws a gradient with soft ends, so that no edge is visible.</summary>
    public void Scrim(in Area area, Color top, Color bottom)
    {
        Prepare(Color.White);
        m_Canvas.DrawImage(m_SmoothPictures.Scrim(top, bottom), ToRect(area), m_Sampling, m_Paint);
    }

    /// <summary>Draws a color through which the 3D picture shows, but nothing of the interface behind it.</summary>
    public void Veil(in Area area, Color color)
    {
        Prepare(Color.White);
        m_Paint.BlendMode = SKBlendMode.DstOut;
        m_Canvas.DrawRect(ToRect(area), m_Paint);
        Box(area, color, radius: 0);
    }

    /// <summary>Colors the corners and leaves the middle clear.</summary>
    public void Vignette(in Area area, Color color, float clearShare = 0.58f)
    {
        Prepare(Color.White);
        m_Canvas.DrawImage(m_SmoothPictures.Vignette(color, clearShare), ToRect(area), m_Sampling, m_Paint);
    }

    public void Icon(Icon icon, Vector2 center, float size, Color color)
    {
        m_Canvas.Save();
        m_Canvas.Translate(center.X - size / 2, center.Y - size / 2);
        m_Canvas.Scale(size / 24);
        // A transparent icon is drawn in a layer: otherwise its lines and its filled part would add up where they overlap.
        var isLayered = icon is { Filled: not null, Lines: not null } && color.A * m_Alpha < 254;
        if (isLayered)
        {
            Prepare(Color.White.WithAlpha(color.A / 255f));
            m_Canvas.SaveLayer(m_IconArea, m_Paint);
            color = color with { A = 255 };
        }

        var alpha = m_Alpha;
        if (isLayered) m_Alpha = 1;
        if (icon.Filled != null)
        {
            Prepare(color);
            m_Canvas.DrawPath(icon.Filled, m_Paint);
        }

        if (icon.Lines != null)
        {
            PrepareLine(color, 2, hasRoundEnds: true);
            m_Canvas.DrawPath(icon.Lines, m_Paint);
        }

        m_Alpha = alpha;
        if (isLayered) m_Canvas.Restore();
        m_Canvas.Restore();
    }

    /// <summary>Draws a text.</summary>
    /// <param name="text">What to draw.</param>
    /// <param name="at">Its top left corner.</param>
    /// <param name="color">The color of all parts that have none of their own.</param>
    /// <param name="outline">Width of a dark outline.</param>
    /// <param name="age">Seconds since the text appeared, for animated texts.</param>
    public void Text(TextLayout text, Vector2 at, Color color, float outline = 0, float age = 100)
    {
        m_Canvas.Save();
        m_Canvas.Translate(at.X, at.Y);
        if (color.A > 0) Wrote?.Invoke(text, m_Canvas.TotalMatrix, m_Canvas.DeviceClipBounds);
        if (outline > 0)
        {
            PrepareLine(Palette.Ink, outline * 2);
            text.Draw(m_Canvas, m_Paint, usesOwnColors: false, age);
        }

        Prepare(color);
        text.Draw(m_Canvas, m_Paint, usesOwnColors: true, age);
        if (text.HasPictures)
        {
            foreach (var (picture, x, y, size, own) in text.Pictures)
                InlinePictures.Draw(this, picture, new Area(x, y, size, size), own ?? color);
        }

        m_Canvas.Restore();
    }

    /// <summary>Clips everything that follows to an area, until <see cref="EndClip"/>.</summary>
    public void Clip(in Area area, float radius = 0)
    {
        m_Canvas.Save();
        if (radius <= 0)
        {
            m_Canvas.ClipRect(ToRect(area), SKClipOperation.Intersect, true);
            return;
        }

        ClipRounded(area, radius);
    }

    public void EndClip() => m_Canvas.Restore();

    /// <summary>
    /// Draws everything that follows as a group with a common opacity, until <see cref="EndGroup"/>, so that overlapping parts
    /// don't shine through each other.
    /// </summary>
    /// <param name="alpha">The opacity of the group.</param>
    /// <param name="overhang">How far the group extends beyond the element's area.</param>
    public void BeginGroup(float alpha = 1, float overhang = 0)
    {
        Prepare(Color.White.WithAlpha(alpha));
        m_Canvas.SaveLayer(ToRect(Area.Inset(-overhang)), m_Paint);
        m_GroupAlpha = m_Alpha;
        m_Alpha = 1;
    }

    public void EndGroup()
    {
        m_Canvas.Restore();
        m_Alpha = m_GroupAlpha;
    }

    /// <summary>Applies a transform to everything that follows, until <see cref="EndTransform"/>.</summary>
    public void Transform(in Matrix3x2 matrix)
    {
        m_Canvas.Save();
        m_Canvas.Concat(ToSkia(matrix));
    }

    public void EndTransform() => m_Canvas.Restore();

    internal void Begin(SKCanvas canvas, Vector2 size, float alpha)
    {
        m_Canvas = canvas;
        m_Alpha = alpha;
        Area = new Area(0, 0, size.X, size.Y);
    }

    internal static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    internal static SKRect ToRect(in Area area) => SKRect.Create(area.X, area.Y, area.Width, area.Height);

    internal static SKColor ToSkia(Color color) => new(color.R, color.G, color.B, color.A);

    private void Prepare(Color color)
    {
        m_Paint.Reset();
        m_Paint.IsAntialias = true;
        m_Paint.Color = ToSkia(color with { A = (byte)MathF.Round(color.A * m_Alpha) });
    }

    private void Prepare(Fill fill, float top, float bottom)
    {
        if (fill.Top == fill.Bottom)
        {
            Prepare(fill.Top);
            return;
        }

        Prepare(Color.White);
        m_Paint.Shader = m_Shaders.Find(fill, top, bottom);
    }

    private void ClipRounded(in Area area, float radius)
    {
        m_Rounded.SetRect(ToRect(area), radius, radius);
        m_Canvas.ClipRoundRect(m_Rounded, SKClipOperation.Intersect, true);
    }

    private void PrepareLine(Color color, float width, bool hasRoundEnds = false)
    {
        Prepare(color);
        m_Paint.Style = SKPaintStyle.Stroke;
        m_Paint.StrokeWidth = width;
        m_Paint.StrokeCap = hasRoundEnds ? SKStrokeCap.Round : SKStrokeCap.Butt;
        m_Paint.StrokeJoin = SKStrokeJoin.Round;
    }
}
