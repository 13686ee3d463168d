using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>
/// The picture of an element that only moves, grows and fades. Drawn anew, its letters would be cut out for each size, which takes a
/// tenth of a frame's time without a graphics card.
/// </summary>
/// <param name="draw">Draws the element.</param>
internal sealed class KeptPicture(Action<Painter> draw)
{
    /// <summary>The picture is larger than the element is at first, so that it stays sharp while it grows.</summary>
    private const float Reserve = 1.5f;

    private static readonly Painter m_Painter = new();
    private static readonly SKSamplingOptions m_Sampling = new(SKFilterMode.Linear);

    private SKImage? m_Image;
    private (Vector2 Extent, float Scale) m_Taken;

    /// <summary>Called when the element looks different.</summary>
    public void Forget()
    {
        m_Image?.Dispose();
        m_Image = null;
    }

    /// <param name="canvas">Where to draw it, from the element's top left corner.</param>
    /// <param name="paint">With the element's opacity.</param>
    /// <param name="extent">The element's size.</param>
    /// <param name="overhang">How far it draws beyond that.</param>
    public void Draw(SKCanvas canvas, SKPaint paint, Vector2 extent, float overhang)
    {
        var scale = Canvas.PixelsPerUnit * Reserve;
        if (m_Image == null || m_Taken != (extent, scale))
        {
            Forget();
            m_Image = Take(extent, overhang, scale);
            m_Taken = (extent, scale);
        }

        canvas.DrawImage(m_Image, SKRect.Create(-overhang, -overhang, m_Image.Width / scale, m_Image.Height / scale), m_Sampling, paint);
    }

    private SKImage Take(Vector2 extent, float overhang, float scale)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Pixels(extent.X), Pixels(extent.Y), PictureMaker.Format));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(overhang, overhang);
        m_Painter.Begin(surface.Canvas, extent, alpha: 1);
        draw(m_Painter);
        return surface.Snapshot();

        // Some drivers have separate shaders for pictures whose sides are powers of two, so all of them are.
        int Pixels(float length) => (int)BitOperations.RoundUpToPowerOf2((uint)MathF.Ceiling((length + 2 * overhang) * scale));
    }
}
