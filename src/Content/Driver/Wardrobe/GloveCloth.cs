using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>
/// Paints the picture of a glove as laid out in <see cref="GloveCut"/>: x runs from the cuff (0 to 1) over the hand (1 to 2) to
/// the fingertips (3), y has one lane for each finger from the thumb (0) to the little one (4), the palm above.
/// </summary>
internal sealed class GloveCloth : IDisposable
{
    private const int PixelsPerUnit = 192;
    private const int Width = GloveCut.Length * PixelsPerUnit;
    private const int Height = GloveCut.Lanes * PixelsPerUnit;

    private readonly SKBitmap m_Bitmap = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
    private readonly SKCanvas m_Canvas;

    public GloveCloth(string color)
    {
        m_Canvas = new SKCanvas(m_Bitmap);
        m_Canvas.Clear(SKColor.Parse(color));
        m_Canvas.Scale(PixelsPerUnit);
    }

    /// <summary>A band around the whole hand.</summary>
    public GloveCloth Band(string color, float from, float to) => Area(color, from, to, 0, GloveCut.Lanes);

    /// <summary>The upper edge of the cuff, where a bright ring sets the hand off from the sleeve.</summary>
    public GloveCloth Ring(string color) => Band(color, 0.26f, 0.46f);

    /// <summary>One finger, 0 being the thumb, with its part of the hand from there on.</summary>
    public GloveCloth Finger(string color, int finger, float from = 2) => Area(color, from, GloveCut.Length, finger, finger + 1);

    /// <summary>A seam along both sides of every finger.</summary>
    public GloveCloth Seams(string color, float width = 0.07f)
    {
        using var pen = Pens.Band(color, width);
        for (var finger = 0; finger < GloveCut.Lanes; finger++) m_Canvas.DrawLine(1.1f, finger + 0.5f, 2.96f, finger + 0.5f, pen);
        return this;
    }

    /// <summary>Rows of dots across every finger, on the palm or on the back.</summary>
    public GloveCloth Dots(string color, float radius, bool onBack, float from, float to)
    {
        using var paint = Pens.Fill(color);
        for (var finger = 0; finger < GloveCut.Lanes; finger++)
            for (var x = from; x < to; x += radius * 3.4f)
                foreach (var y in (ReadOnlySpan<float>)[0.14f, 0.36f])
                    m_Canvas.DrawCircle(x, finger + (onBack ? 1 - y : y), radius, paint);
        return this;
    }

    /// <summary>Bare skin or pads over the knuckles.</summary>
    public GloveCloth Knuckles(string color)
    {
        using var paint = Pens.Fill(color);
        for (var finger = 1; finger < GloveCut.Lanes; finger++) m_Canvas.DrawOval(2, finger + 0.92f, 0.13f, 0.26f, paint);
        return this;
    }

    public GloveCloth Draw(Action<SKCanvas> draw)
    {
        draw(m_Canvas);
        return this;
    }

    public Texture Finish(string name)
    {
        m_Canvas.Flush();
        return Texture.FromPixels(name, Width, Height, m_Bitmap.Bytes);
    }

    public void Dispose()
    {
        m_Canvas.Dispose();
        m_Bitmap.Dispose();
    }

    private GloveCloth Area(string color, float left, float right, float top, float bottom)
    {
        using var paint = Pens.Fill(color);
        m_Canvas.DrawRect(new SKRect(left, top, right, bottom), paint);
        return this;
    }
}
