using System.Runtime.CompilerServices;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>Drawing of textures, and clipping to a part of an area.</summary>
public sealed partial class Painter
{
    private static readonly ConditionalWeakTable<Texture, Pixels> m_Pixels = [];

    /// <summary>Blending between two mipmaps as well would take up to forty times as long without a graphics card.</summary>
    private static readonly SKSamplingOptions m_Sampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    /// <summary>
    /// Finds the picture that a camera draws into a texture, if the graphics card can show it directly. Otherwise its pixels are read.
    /// </summary>
    internal static Func<RenderTexture, SKImage?>? LivePictures { get; set; }

    /// <summary>False if nothing is ever drawn.</summary>
    internal static bool HasWindow { get; set; }

    /// <summary>
    /// Frees the copies of all pictures with the next garbage collection. A picture that is drawn again is read again: many belong to
    /// packs that stay loaded, and would otherwise be kept until the game ends.
    /// </summary>
    internal static void ForgetPictures() => m_Pixels.Clear();

    /// <summary>Reads pictures in the background that will be drawn soon. The interface would stand still while it reads them itself.</summary>
    /// <param name="textures">They are also looked up in the background.</param>
    public static void ReadAhead(IEnumerable<Texture?> textures)
    {
        if (!HasWindow) return;
        Task.Run(() => Parallel.ForEach(textures, texture =>
        {
            if (texture is not (null or RenderTexture)) ImageOf(texture);
        }));
    }

    /// <param name="texture">The picture to draw.</param>
    /// <param name="area">The area to draw it in.</param>
    /// <param name="tint">The color that the picture is multiplied by.</param>
    /// <param name="keepsAspect">Keeps the picture's aspect ratio.</param>
    /// <param name="covers">Fills the whole area and crops what doesn't fit.</param>
    /// <param name="slices">Borders of the picture, in its pixels, that aren't stretched.</param>
    /// <param name="isCast">Draws the picture in shades of the tint only, as if it were made of a single metal.</param>
    public void Picture(
        Texture texture, in Area area, Color tint, bool keepsAspect = false, bool covers = false, Edges? slices = null, bool isCast = false)
    {
        if (area.IsEmpty) return;
        using var live = texture is RenderTexture drawn ? LivePictures?.Invoke(drawn) : null;
        if (live == null && texture is RenderTexture { HasPicture: false } or { Width: 0 }) return;
        var image = live ?? ImageOf(texture);
        Prepare(Color.White with { A = tint.A });
        SKColorFilter? filter = null;
        if (isCast) m_Paint.ColorFilter = filter = Shades(tint);
        else if (tint with { A = 255 } != Color.White)
            m_Paint.ColorFilter = filter = SKColorFilter.CreateBlendMode(ToSkia(tint with { A = 255 }), SKBlendMode.Modulate);

        if (slices is { } edges)
        {
            var middle = SKRectI.Create(
                (int)edges.Left, (int)edges.Top, (int)(image.Width - edges.Across), (int)(image.Height - edges.Down));
            m_Canvas.DrawImageNinePatch(image, middle, ToRect(area), SKFilterMode.Linear, m_Paint);
        }
        else
        {
            var (source, target) = Fit(image.Width, image.Height, area, keepsAspect, covers);
            m_Canvas.DrawImage(image, source, target, m_Sampling, m_Paint);
        }

        m_Paint.ColorFilter = null;
        filter?.Dispose();
    }

    /// <param name="picture">The picture that an element keeps.</param>
    /// <param name="overhang">How far the element draws beyond its area.</param>
    /// <param name="alpha">Its opacity within that of the element.</param>
    internal void Picture(KeptPicture picture, float overhang, float alpha = 1)
    {
        Prepare(Color.White.WithAlpha(alpha));
        picture.Draw(m_Canvas, m_Paint, new Vector2(Area.Width, Area.Height), overhang);
    }

    /// <summary>Clips everything that follows to a share of the area, until <see cref="EndClip"/>.</summary>
    public void ClipShare(in Area area, ImageFill from, float share)
    {
        switch (from)
        {
            case ImageFill.FromLeft: Clip(area with { Width = area.Width * share }); break;
            case ImageFill.FromRight: Clip(area with { X = area.Right - area.Width * share, Width = area.Width * share }); break;
            case ImageFill.FromTop: Clip(area with { Height = area.Height * share }); break;
            case ImageFill.FromBottom: Clip(area with { Y = area.Bottom - area.Height * share, Height = area.Height * share }); break;
            case ImageFill.Clockwise: ClipSector(area, -90, share); break;
            case ImageFill.ClockwiseFromBottom: ClipSector(area, 90, share); break;
            default: Clip(area); break;
        }
    }

    private static SKImage ImageOf(Texture texture) => m_Pixels.GetValue(texture, static _ => new Pixels()).Of(texture);

    private static SKColorFilter Shades(Color color)
    {
        // Keep every part of the picture visible, whatever its color.
        const float least = 0.4f;
        // Red counts more than it does for the eye.
        var shade = new Vector3(0.45f, 0.35f, 0.2f) * (1 - least);
        return SKColorFilter.CreateColorMatrix([.. Row(color.R), .. Row(color.G), .. Row(color.B), 0, 0, 0, 1, 0]);

        float[] Row(byte value)
        {
            var most = value / 255f;
            return [shade.X * most, shade.Y * most, shade.Z * most, 0, least * most];
        }
    }

    private static (SKRect Source, SKRect Target) Fit(int width, int height, in Area area, bool keepsAspect, bool covers)
    {
        var whole = SKRect.Create(0, 0, width, height);
        if (covers)
        {
            var scale = MathF.Max(area.Width / width, area.Height / height);
            var (w, h) = (area.Width / scale, area.Height / scale);
            return (SKRect.Create((width - w) / 2, (height - h) / 2, w, h), ToRect(area));
        }

        if (!keepsAspect) return (whole, ToRect(area));
        var fit = MathF.Min(area.Width / width, area.Height / height);
        return (whole, ToRect(Area.Around(area.Center, width * fit, height * fit)));
    }

    private void ClipSector(in Area area, float start, float share)
    {
        var reach = MathF.Sqrt(area.Width * area.Width + area.Height * area.Height);
        using var path = new SKPathBuilder();
        path.MoveTo(area.Center.X, area.Center.Y);
        path.ArcTo(SKRect.Create(area.Center.X - reach, area.Center.Y - reach, 2 * reach, 2 * reach), start, 360 * share, false);
        path.Close();
        m_Canvas.Save();
        using var sector = path.Detach();
        m_Canvas.ClipPath(sector, SKClipOperation.Intersect, true);
    }

    /// <summary>The texture as a Skia image. It is updated when the texture's pixels change. Thread-safe.</summary>
    private sealed class Pixels
    {
        private readonly Lock m_Lock = new();
        private SKImage? m_Image;
        private int m_Version = -1;

        public SKImage Of(Texture texture)
        {
            lock (m_Lock) return Read(texture);
        }

        private SKImage Read(Texture texture)
        {
            if (m_Image != null && m_Version == texture.Version) return m_Image;
            m_Image?.Dispose();
            m_Version = texture.Version;
            m_Image = PictureMaker.Make(texture.Width, texture.Height, texture.Pixels);
            texture.ForgetPixels();
            return m_Image;
        }
    }
}
