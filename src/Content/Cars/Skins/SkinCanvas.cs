using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Cars.Skins;

/// <summary>
/// A car's skin as a flat picture, in metres: x from tail to nose, y from the middle of the roof to the sills, positive on the
/// right. Transparent areas show the paint.
/// </summary>
internal sealed class SkinCanvas : IDisposable
{
    public const float Length = 4.5f;
    public const float HalfGirth = 1.8f;

    /// <summary>The y at which the sides begin.</summary>
    public const float Shoulder = 0.88f;

    private const int Pixels = 1024;

    private readonly SKBitmap m_Bitmap = new(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));

    public SkinCanvas()
    {
        Canvas = new SKCanvas(m_Bitmap);
        Canvas.Scale(Pixels / Length, Pixels / (2 * HalfGirth));
        Canvas.Translate(0, HalfGirth);
    }

    public SKCanvas Canvas { get; }

    /// <summary>Draws on the right half and, mirrored, on the left one.</summary>
    public void OnBothSides(Action draw)
    {
        draw();
        Canvas.Save();
        Canvas.Scale(1, -1);
        draw();
        Canvas.Restore();
    }

    /// <summary>Writes on both sides of the car, readable from beside it.</summary>
    public void WriteOnFlanks(string text, float x, float y, float height, SKPaint paint)
    {
        Write(text, x, y, height, 0, paint);
        Write(text, x, -y, height, 180, paint);
    }

    /// <param name="turn">Degrees; 270 for text that is read from in front of the car.</param>
    public void Write(string text, float x, float y, float height, float turn, SKPaint paint)
    {
        // Draws the letters large and scales them down, since fonts don't support sizes below a pixel.
        const float size = 100;
        using var font = InterFont.Bold(size);
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.RotateDegrees(turn);
        Canvas.Scale(height / (0.72f * size));
        Canvas.DrawText(text, 0, 0.36f * size, SKTextAlign.Center, font, paint);
        Canvas.Restore();
    }

    public Texture Finish(string name)
    {
        using var plain = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        m_Bitmap.PeekPixels().ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        return Texture.FromPixels(name, Pixels, Pixels, plain.Bytes);
    }

    public void Dispose()
    {
        Canvas.Dispose();
        m_Bitmap.Dispose();
    }
}
