using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Small pictures of large, soft gradients. Without a graphics card, stretching one takes a fifth of the time of calculating the
/// gradient for each pixel.
/// </summary>
internal sealed class SmoothPictures
{
    private const int MostKept = 100;

    /// <summary>Where a vignette covers everything, as a share of the whole width and height.</summary>
    private static readonly Vector2 m_Reach = new(0.71f, 0.75f);

    private readonly Dictionary<Look, SKImage> m_Kept = [];

    /// <summary>From top to bottom. It starts and ends gradually, so that neither end is visible as an edge.</summary>
    public SKImage Scrim(Color top, Color bottom) => Find(
        new Look(top, bottom), 2, 64, static (look, place) => Color.Lerp(look.From, look.To, Maths.Smooth(place.Y + 0.5f)));

    /// <param name="corners">The color in the corners.</param>
    /// <param name="clearShare">How far the clear middle reaches, from 0 to 1.</param>
    public SKImage Vignette(Color corners, float clearShare) => Find(
        new Look(corners with { A = 0 }, corners, clearShare), 128, 72, static (look, place) =>
            Color.Lerp(look.From, look.To, Maths.Smooth(Maths.Clamp01(((place / m_Reach).Length() - look.Clear) / (1 - look.Clear)))));

    /// <param name="look">What it looks like.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="color">The color of a place, from -0.5 to 0.5 in both directions.</param>
    private SKImage Find(in Look look, int width, int height, Func<Look, Vector2, Color> color)
    {
        if (m_Kept.TryGetValue(look, out var known)) return known;
        if (m_Kept.Count >= MostKept)
        {
            foreach (var picture in m_Kept.Values) picture.Dispose();
            m_Kept.Clear();
        }

        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            var dot = color(look, new Vector2((i % width + 0.5f) / width - 0.5f, (i / width + 0.5f) / height - 0.5f));
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = (dot.R, dot.G, dot.B, dot.A);
        }

        return m_Kept[look] = PictureMaker.Make(width, height, pixels);
    }

    private readonly record struct Look(Color From, Color To, float Clear = 0);
}
