using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Engine.Packs;

/// <summary>PNG and JPEG pictures.</summary>
public static class PictureFile
{
    /// <summary>
    /// Opens a picture; its pixels are decoded when they are first needed. A name ending in "_Data" marks numbers instead of
    /// colors. "_Light" marks a light map, also numbers; it gets no mipmaps, because they would blend the light of neighbouring
    /// faces.
    /// </summary>
    /// <param name="read">Reads the file. Called again if the pixels are needed after the file's bytes were collected.</param>
    public static Texture Read(string name, Func<byte[]> read)
    {
        var file = read();
        // The pixels are usually needed soon. Until then the garbage collector may free the file's bytes.
        var recent = new WeakReference<byte[]?>(file);
        using var codec = SKCodec.Create(new MemoryStream(file)) ?? throw new PackException($"The picture {name} cannot be read.");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        var isLight = name.EndsWith("_Light", StringComparison.Ordinal);
        var isColor = !isLight && !name.EndsWith("_Data", StringComparison.Ordinal);
        var texture = new Texture { Name = name, IsColor = isColor, Repeats = !isLight, HasMipmaps = !isLight };
        texture.ReadLater(width, height, () =>
        {
            try
            {
                using var bitmap = Decode(recent.TryGetTarget(out var known) ? known : read());
                recent.SetTarget(null);
                // Another size comes from an update that replaced the file while the game runs.
                if (bitmap != null && (bitmap.Width, bitmap.Height) == (width, height)) return bitmap.Bytes;
                Log.Error($"The picture {name} is damaged.");
            }
            catch (PackException fault)
            {
                // The file may have been deleted since the game started. A missing picture must not end the game.
                Log.Error(fault.Message);
            }

            return new byte[width * height * 4];
        });
        return texture;
    }

    /// <summary>A picture from an untrusted source, or null if it is damaged or too large.</summary>
    public static Texture? ReadForeign(string name, byte[] file, int mostPixels)
    {
        using var bitmap = Decode(file, mostPixels);
        return bitmap == null ? null : Texture.FromPixels(name, bitmap.Width, bitmap.Height, bitmap.Bytes);
    }

    public static byte[] Write(Texture texture) => Write(texture.Width, texture.Height, texture.Pixels);

    public static byte[] Write(int width, int height, byte[] pixels)
    {
        using var image = SKImage.FromPixelCopy(Format(width, height), pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    private static SKBitmap? Decode(byte[] file, long mostPixels = long.MaxValue)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec == null || (long)codec.Info.Width * codec.Info.Height > mostPixels) return null;
        var bitmap = new SKBitmap(Format(codec.Info.Width, codec.Info.Height));
        return codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success ? bitmap : null;
    }

    private static SKImageInfo Format(int width, int height) =>
        new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
}
