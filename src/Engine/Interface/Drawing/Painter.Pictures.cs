using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>Pictures made of pixels, and showing only a share of something.</summary>
public sealed partial class Painter
{
    private static readonly ConditionalWeakTable<Texture, Pixels> m_Pixels = [];
    private static readonly SKSamplingOptions m_Sampling = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Finds the picture that a camera draws into a texture; set while there is a graphics card.</summary>
    internal static Func<RenderTexture, SKImage?>? LivePictures { get; set; }

    /// <param name="texture">What is drawn.</param>
    /// <param name="area">Where.</param>
    /// <param name="tint">What the picture is multiplied by.</param>
    /// <param name="keepsAspect">Keeps the picture's shape within the area.</param>
    /// <param name="covers">Covers the area wholly, cutting off what is too much.</param>
    /// <param name="slices">Edges of the picture, in its pixels, that keep their size.</param>
    /// <param name="isCast">Leaves only the shades of the tint, as if the picture were cast in one metal.</param>
    public void Picture(
        Texture texture, in Area area, Color tint, bool keepsAspect = false, bool covers = false, Edges? slices = null, bool isCast = false)
    {
        if (area.IsEmpty) return;
        using var live = texture is RenderTexture drawn ? LivePictures?.Invoke(drawn) : null;
        if (live == null && (texture is RenderTexture || texture.Width == 0)) return;
        var image = live ?? m_Pixels.GetValue(texture, static _ => new Pixels()).Of(texture);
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

    /// <summary>Draws the rest only within a share of the area, until <see cref="EndClip"/>.</summary>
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

    private static SKColorFilter Shades(Color color)
    {
        // No part of the picture may sink into the dark, whatever color it had.
        const float least = 0.4f;
        // Reds count more than the eye gives them.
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

    /// <summary>The picture as Skia wants it, made anew when the texture got other pixels.</summary>
    private sealed class Pixels
    {
        private SKImage? m_Image;
        private int m_Version = -1;

        public SKImage Of(Texture texture)
        {
            if (m_Image != null && m_Version == texture.Version) return m_Image;
            m_Image?.Dispose();
            m_Version = texture.Version;
            var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            var memory = GCHandle.Alloc(texture.Pixels, GCHandleType.Pinned);
            try
            {
                return m_Image = SKImage.FromPixelCopy(info, memory.AddrOfPinnedObject());
            }
            finally
            {
                memory.Free();
                texture.ForgetPixels();
            }
        }
    }
}
