using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>Turns pixels into pictures for Skia.</summary>
internal static unsafe class PictureMaker
{
    /// <summary>Skia draws this format into memory several times as fast as any other.</summary>
    public const SKColorType Format = SKColorType.Bgra8888;

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="pixels">Red, green, blue and alpha, one byte each.</param>
    public static SKImage Make(int width, int height, byte[] pixels)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, Format));
        fixed (byte* start = pixels)
        {
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            using var source = new SKPixmap(info, (nint)start, info.RowBytes);
            source.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        }

        // Otherwise the picture would be copied once more.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
