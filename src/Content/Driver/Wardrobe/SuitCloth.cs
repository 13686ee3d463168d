using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>
/// Paints the picture of a suit by positions on the body: in metres, x to the right seen from the front, y up from the ground. A
/// shape appears on the front, the back or both, and most are mirrored on the other side. A second picture holds the height of
/// the cloth, since every piece is sewn on.
/// </summary>
internal sealed class SuitCloth : IDisposable
{
    /// <summary>Must give a whole number of pixels for each half of the picture.</summary>
    private const float PixelsPerMetre = 600;
    private const int Width = (int)(2 * SuitCut.Width * PixelsPerMetre);
    private const int Height = (int)(SuitCut.Height * PixelsPerMetre);
    private const string Flat = "#808080";
    private const string Sunk = "#202020";
    private const float SeamWidth = 0.005f;

    /// <summary>Softens the edges of the sewn pieces.</summary>
    private static readonly SKMaskFilter m_Rounding = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.0009f);

    private readonly SKBitmap m_Bitmap = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
    private readonly SKBitmap m_Heights = new(new SKImageInfo(Width, Height, SKColorType.Gray8, SKAlphaType.Opaque));
    private readonly SKCanvas m_Canvas;
    private readonly SKCanvas m_Relief;

    public SuitCloth(string color)
    {
        (m_Canvas, m_Relief) = (new SKCanvas(m_Bitmap), new SKCanvas(m_Heights));
        m_Canvas.Clear(SKColor.Parse(color));
        m_Relief.Clear(SKColor.Parse(Flat));
        Seam(0.058f, 1.485f, 0.145f, 1.475f);
        Seam(0.145f, 1.53f, 0.138f, 1.42f, 0.150f, 1.33f, 0.185f, 1.28f);
    }

    /// <summary>The start and the direction of the sleeve on the picture.</summary>
    private static SKPoint SleeveStart { get; } = new(Bones.Shoulder.X, Bones.Shoulder.Y);

    private static SKPoint SleeveWay { get; } = Way(new(Bones.Wrist.X - Bones.Shoulder.X, Bones.Wrist.Y - Bones.Shoulder.Y));

    /// <summary>A polygon on both halves of the body; its corners are given as x and y in turn.</summary>
    public SuitCloth Area(string color, SuitSide side, params float[] corners)
    {
        using var path = Path(corners, closed: true);
        using var paint = Pens.Fill(color);
        using var seam = Soft(Pens.Band(Sunk, SeamWidth));
        using var flat = Pens.Fill(Flat);
        return Sew(path, side, paint, seam, flat);
    }

    public SuitCloth Line(string color, float width, SuitSide side, params float[] corners)
    {
        using var path = Path(corners, closed: false);
        using var paint = Pens.Band(color, width);
        using var seam = Soft(Pens.Band(Sunk, width + MathF.Min(width, SeamWidth)));
        using var flat = Pens.Band(Flat, width);
        return Sew(path, side, paint, seam, flat);
    }

    /// <summary>Everything below the belt.</summary>
    public SuitCloth Trousers(string color) => Area(color, SuitSide.Both, 0, 1.035f, 0.3f, 1.035f, 0.3f, 0.2f, 0, 0.2f);

    /// <summary>A dark panel from the armpit down, which hides the line where front and back meet.</summary>
    public SuitCloth Flanks(string color, float width = 0.05f) => Area(color, SuitSide.Both,
        0.155f - width, 1.30f, 0.20f, 1.34f, 0.25f, 1.03f, 0.27f, 0.2f, 0.185f - width, 0.2f, 0.180f - width, 0.60f, 0.175f - width, 1.05f);

    public SuitCloth Shoulders(string color) => Area(color, SuitSide.Both, 0.06f, 1.55f, 0.10f, 1.39f, 0.17f, 1.33f, 0.30f, 1.36f, 0.24f, 1.50f);

    /// <summary>A band around both sleeves, between two distances in metres from the shoulder.</summary>
    public SuitCloth SleeveBand(string color, float from, float to)
    {
        var (middle, across) = (SleeveStart + Scaled(SleeveWay, (from + to) / 2), Scaled(new(-SleeveWay.Y, SleeveWay.X), 0.1f));
        var (start, end) = (middle - across, middle + across);
        return Line(color, to - from, SuitSide.Both, start.X, start.Y, end.X, end.Y);
    }

    /// <summary>A stripe down the outside of the sleeves.</summary>
    public SuitCloth SleeveStripe(string color, float width, float shift = 0.008f)
    {
        var beside = SleeveStart + Scaled(new(-SleeveWay.Y, SleeveWay.X), shift);
        var (start, end) = (beside + Scaled(SleeveWay, -0.04f), beside + Scaled(SleeveWay, 0.54f));
        return Line(color, width, SuitSide.Both, start.X, start.Y, end.X, end.Y);
    }

    public SuitCloth Cuffs(string color) => SleeveBand(color, 0.47f, 0.58f);

    public SuitCloth Belt(string color, string buckle) => Line(color, 0.040f, SuitSide.Both, 0, 1.035f, 0.3f, 1.035f)
        .Area(buckle, SuitSide.Front, 0, 1.054f, 0.026f, 1.054f, 0.026f, 1.016f, 0, 1.016f);

    public SuitCloth Boots(string color, string sole) => Area(color, SuitSide.Both, 0, 0.20f, 0.3f, 0.20f, 0.3f, 0, 0, 0)
        .Line(sole, 0.056f, SuitSide.Both, 0, 0, 0.3f, 0);

    public SuitCloth Collar(string color) => Area(color, SuitSide.Both, 0, 1.60f, 0.10f, 1.60f, 0.10f, 1.49f, 0, 1.49f);

    public SuitCloth Zip(string color) => Line("#66000000", 0.005f, SuitSide.Front, 0, 1.50f, 0, 1.06f)
        .Line(color, 0.003f, SuitSide.Front, 0.004f, 1.50f, 0.004f, 1.06f);

    /// <summary>Text, with its height and the middle of its base line in metres.</summary>
    public SuitCloth Text(string text, SuitSide side, float x, float y, float height, string color) => Once(side, canvas =>
    {
        // Draws the letters a thousand times larger and scales them down, since fonts lose their shape at sizes far below 1.
        using var font = InterFont.Bold(height * 1380);
        (font.SkewX, font.Subpixel, font.Embolden) = (-0.16f, true, true);
        using var paint = Pens.Fill(color);
        canvas.Translate(x, y);
        canvas.Scale(0.001f, -0.001f);
        canvas.DrawText(text, 0, 0, SKTextAlign.Center, font, paint);
    });

    /// <summary>Draws anything else in the same coordinates, once for each side.</summary>
    public SuitCloth Once(SuitSide side, Action<SKCanvas> draw)
    {
        Lay(m_Canvas, side, draw);
        return this;
    }

    public Texture Finish(string name)
    {
        Lay(m_Relief, SuitSide.Both, new SuitFolds().Draw);
        m_Canvas.Flush();
        m_Relief.Flush();
        var (pixels, heights) = (m_Bitmap.Bytes, m_Heights.Bytes);
        for (var i = 0; i < heights.Length; i++) pixels[4 * i + 3] = heights[i];
        return Texture.FromPixels(name, Width, Height, pixels);
    }

    public void Dispose()
    {
        m_Canvas.Dispose();
        m_Relief.Dispose();
        m_Bitmap.Dispose();
        m_Heights.Dispose();
    }

    /// <summary>Draws a seam between two pieces of the same color.</summary>
    private void Seam(params float[] corners)
    {
        using var path = Path(corners, closed: false);
        using var seam = Soft(Pens.Line(Sunk, 0.003f));
        Lay(m_Relief, SuitSide.Both, canvas => Mirrored(canvas, path, seam));
    }

    /// <summary>Front and back lie beside each other on the picture.</summary>
    private static void Lay(SKCanvas canvas, SuitSide side, Action<SKCanvas> draw)
    {
        foreach (var one in (SuitSide[])[SuitSide.Front, SuitSide.Back])
        {
            if (!side.HasFlag(one)) continue;
            canvas.Save();
            var left = one == SuitSide.Front ? 0 : Width / 2f;
            canvas.ClipRect(new SKRect(left, 0, left + Width / 2f, Height));
            canvas.Translate(left + Width / 4f, Height);
            canvas.Scale(PixelsPerMetre, -PixelsPerMetre);
            draw(canvas);
            canvas.Restore();
        }
    }

    private static SKPaint Soft(SKPaint paint)
    {
        paint.MaskFilter = m_Rounding;
        return paint;
    }

    private static void Mirrored(SKCanvas canvas, SKPath path, SKPaint paint)
    {
        canvas.DrawPath(path, paint);
        canvas.Scale(-1, 1);
        canvas.DrawPath(path, paint);
    }

    private SuitCloth Sew(SKPath path, SuitSide side, SKPaint paint, SKPaint seam, SKPaint flat)
    {
        Lay(m_Canvas, side, canvas => Mirrored(canvas, path, paint));
        Lay(m_Relief, side, canvas =>
        {
            Mirrored(canvas, path, seam);
            // A shape that crosses the middle is a single piece: no seam there, and it covers those below it.
            Mirrored(canvas, path, flat);
        });
        return this;
    }

    private static SKPath Path(float[] corners, bool closed)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(corners[0], corners[1]);
        for (var i = 2; i < corners.Length; i += 2) builder.LineTo(corners[i], corners[i + 1]);
        if (closed) builder.Close();
        return builder.Detach();
    }

    private static SKPoint Scaled(SKPoint way, float length) => new(way.X * length, way.Y * length);

    private static SKPoint Way(SKPoint way) => Scaled(way, 1 / way.Length);
}
