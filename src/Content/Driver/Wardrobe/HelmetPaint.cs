using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>
/// Paints the picture of a helmet, seen from its side: the ear is in the middle, the line over the crown is the outer circle, the
/// front is on the right. Both sides use the same picture, so there is no seam.
/// </summary>
internal sealed class HelmetPaint : IDisposable
{
    private const int Size = 512;

    private readonly SKBitmap m_Bitmap = new(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));

    public HelmetPaint(string color)
    {
        Canvas = new SKCanvas(m_Bitmap);
        Canvas.Clear(SKColor.Parse(color));
        Canvas.Translate(Size / 2f, Size / 2f);
        Canvas.Scale(Size / 2f, -Size / 2f);
    }

    /// <summary>Coordinates are relative to the ear, with the line over the crown at a distance of 1; y points up.</summary>
    public SKCanvas Canvas { get; }

    /// <summary>Maps a point on the helmet to the picture.</summary>
    public static Vector2 Unwrap(Vector3 place)
    {
        var way = Vector3.Normalize(place);
        var fromEar = MathF.Acos(Math.Clamp(MathF.Abs(way.X), 0, 1)) / (MathF.PI / 2);
        var around = new Vector2(way.Z, way.Y);
        around = around.LengthSquared() < 1e-8f ? Vector2.Zero : Vector2.Normalize(around);
        return new Vector2(0.5f + around.X * fromEar * 0.498f, 0.5f - around.Y * fromEar * 0.498f);
    }

    /// <summary>A stripe over the crown; each side shows half of it.</summary>
    public HelmetPaint Crest(string color, float from, float to)
    {
        using var paint = Pens.Band(color, to - from);
        Canvas.DrawCircle(0, 0, 1 - (from + to) / 2, paint);
        return this;
    }

    /// <summary>A band from back to front at a height, which rises by the given amount.</summary>
    public HelmetPaint Band(string color, float y, float width, float rise = 0)
    {
        using var paint = Pens.Band(color, width);
        Canvas.DrawLine(-1.1f, y - rise, 1.1f, y + rise, paint);
        return this;
    }

    public HelmetPaint Below(string color, float y, float rise = 0)
    {
        using var paint = Pens.Fill(color);
        using var builder = new SKPathBuilder();
        builder.MoveTo(-1.1f, y - rise);
        builder.LineTo(1.1f, y + rise);
        builder.LineTo(1.1f, -1.1f);
        builder.LineTo(-1.1f, -1.1f);
        builder.Close();
        using var path = builder.Detach();
        Canvas.DrawPath(path, paint);
        return this;
    }

    public HelmetPaint Draw(Action<SKCanvas> draw)
    {
        draw(Canvas);
        return this;
    }

    public Texture Finish(string name)
    {
        Canvas.Flush();
        return Texture.FromPixels(name, Size, Size, m_Bitmap.Bytes);
    }

    public void Dispose()
    {
        Canvas.Dispose();
        m_Bitmap.Dispose();
    }
}
