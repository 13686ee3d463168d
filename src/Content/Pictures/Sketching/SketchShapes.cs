/*
 * Turns a shape name and its numbers into a Skia path, with y pointing down. Make chooses the
 * builder. Stars and polygons take their corners from OnCircle and are closed by Connect, while
 * the named figures and the handwriting are SVG data that Figure scales and moves into place.
 * Nothing is kept between calls, and a returned path belongs to the caller, who has to dispose it.
 */
using SkiaSharp;

namespace Duneshift.Content.Pictures.Sketching;

/// <summary>The figures that sketches are made of.</summary>
internal static class SketchShapes
{
    /// <summary>Drawn once on a square from -1 to 1, y down.</summary>
    private static readonly Dictionary<string, string> m_Figures = new()
    {
        ["shield"] = "M-0.85-1H0.85V0.1C0.85,0.6 0.4,0.9 0,1C-0.4,0.9-0.85,0.6-0.85,0.1z",
        ["eagle"] =
            "M0-0.95L0.18-0.7L0.12-0.4C0.4-0.65 0.8-0.8 1-0.6C0.95-0.2 0.75,0.15 0.35,0.25L0.5,0.6L0.2,0.55L0,0.95L-0.2,0.55"
            + "L-0.5,0.6L-0.35,0.25C-0.75,0.15-0.95-0.2-1-0.6C-0.8-0.8-0.4-0.65-0.12-0.4L-0.18-0.7z",
        ["tree"] =
            "M0-1L0.35-0.55L0.2-0.55L0.6-0.1L0.35-0.1L0.85,0.45L0.12,0.45V0.9H-0.12V0.45L-0.85,0.45L-0.35-0.1L-0.6-0.1L-0.2-0.55"
            + "L-0.35-0.55z",
        ["leaf"] =
            "M0-1L0.2-0.62L0.42-0.74L0.34-0.2L0.6-0.46L0.68-0.3L1-0.36L0.88,0L1,0.08L0.5,0.46L0.56,0.62L0.06,0.54V1H-0.06V0.54"
            + "L-0.56,0.62L-0.5,0.46L-1,0.08L-0.88,0L-1-0.36L-0.68-0.3L-0.6-0.46L-0.34-0.2L-0.42-0.74L-0.2-0.62z",
        ["crown"] = "M-0.9,0.6L-1-0.5L-0.5,0L0-0.8L0.5,0L1-0.5L0.9,0.6z",
    };

    /// <summary>
    /// The meaning of the numbers depends on the shape: "poly" reads pairs of x and y and drops an
    /// odd last number, "star", "sun", "moon" and "half" expect a radius, and "flower" and the
    /// named figures expect a full size, which is halved here. A name that is neither a case nor a
    /// key of m_Figures throws.
    /// </summary>
    public static SKPath Make(string shape, float[] n) => shape switch
    {
        "poly" => Connect(Enumerable.Range(0, n.Length / 2).Select(i => new SKPoint(n[i * 2], n[i * 2 + 1]))),
        "hoist" => Connect([new(0, 0), new(n[0], 10), new(0, 20)]),
        "star" => Star(n[0], n[1], n[2], n.Length > 3 ? (int)n[3] : 5),
        "sun" => Sun(n[0], n[1], n[2]),
        "moon" => Moon(n[0], n[1], n[2], n[3]),
        "half" => Half(n[0], n[1], n[2], n[3]),
        "flower" => Flower(n[0], n[1], n[2] / 2),
        _ => Figure(m_Figures[shape], n[0], n[1], n[2] / 2),
    };

    public static SKPath Star(float x, float y, float radius, int points)
    {
        // The inner radius; with five points it makes the sides straight.
        var inner = radius * (points switch { 3 => 0.25f, 4 => 0.5f, 5 => 0.382f, 6 => 0.577f, _ => 0.62f });
        // Even corners lie on the outer circle and odd ones on the inner, starting at the top.
        // Five points give ten corners, 36 degrees apart.
        return Connect(Enumerable.Range(0, points * 2).Select(i =>
            OnCircle(x, y, i % 2 == 0 ? radius : inner, i * 180f / points)));
    }

    /// <summary>Connects the corners in turn, or skips some of them at each step.</summary>
    public static SKPath Polygon(float x, float y, float radius, int corners, float turn, int step = 1) =>
        Connect(Enumerable.Range(0, corners).Select(i => OnCircle(x, y, radius, turn + i * step * 360f / corners)));

    /// <summary>A line of flowing handwriting, too small to be read.</summary>
    public static SKPath Script(float x, float y, float width) => Figure(
        "M-1,0.1C-0.9-0.2-0.8-0.2-0.75,0.05S-0.6,0.2-0.55-0.15M-0.5-0.3V0.1C-0.4,0.2-0.3,0.1-0.28-0.1M-0.15-0.3V0.1"
        + "C0,0.25 0.1,0 0.12-0.15M0.25-0.3V0.1C0.35,0.2 0.5,0.1 0.5-0.1S0.7-0.15 0.7,0.1S0.9,0.2 1-0.2M-0.4,0.32H0.6",
        x, y, width / 2);

    private static SKPath Sun(float x, float y, float radius)
    {
        // With 16 points the inner corners lie at 0.62 of the radius. The circle of 0.66 covers
        // them, so only the tips stand out as rays.
        using var rays = Star(x, y, radius, 16);
        using var sun = new SKPathBuilder(rays);
        sun.AddCircle(x, y, radius * 0.66f);
        return sun.Detach();
    }

    /// <summary>A crescent that opens in the given direction: 0 right, 90 down.</summary>
    private static SKPath Moon(float x, float y, float radius, float opening)
    {
        var (sin, cos) = MathF.SinCos(opening * MathF.PI / 180);
        using var disc = Disc(x, y, radius);
        // The shade reaches 1.12 radii towards the opening, past the disc's edge, but only 0.48
        // radii the other way. That leaves a crescent 0.52 radii thick at its middle.
        using var shade = Disc(x + cos * radius * 0.32f, y + sin * radius * 0.32f, radius * 0.8f);
        return disc.Op(shade, SKPathOp.Difference);
    }

    /// <summary>The upper half of a disc, turned by an angle in degrees.</summary>
    private static SKPath Half(float x, float y, float radius, float turn)
    {
        using var half = new SKPathBuilder();
        // Skia counts angles clockwise from the right, so an arc from 180 over 180 degrees passes
        // the top. Close then adds the straight side.
        half.AddArc(new SKRect(x - radius, y - radius, x + radius, y + radius), 180 + turn, 180);
        half.Close();
        return half.Detach();
    }

    private static SKPath Flower(float x, float y, float radius)
    {
        using var flower = new SKPathBuilder();
        for (var i = 0; i < 5; i++)
        {
            using var outline = new SKPathBuilder();
            outline.AddOval(new SKRect(-radius * 0.26f, -radius, radius * 0.26f, -radius * 0.12f));
            using var petal = outline.Detach();
            // The petal is outlined above the origin and has to be turned before it is moved,
            // since the rotation is about the origin. The five petals stand 72 degrees apart.
            petal.Transform(SKMatrix.CreateRotationDegrees(i * 72).PostConcat(SKMatrix.CreateTranslation(x, y)));
            flower.AddPath(petal);
        }

        return flower.Detach();
    }

    private static SKPath Figure(string data, float x, float y, float halfSize)
    {
        var figure = SKPath.ParseSvgPathData(data);
        // Scaling comes first; the other way round, the position would be scaled too.
        figure.Transform(SKMatrix.CreateScale(halfSize, halfSize).PostConcat(SKMatrix.CreateTranslation(x, y)));
        return figure;
    }

    private static SKPath Disc(float x, float y, float radius)
    {
        using var disc = new SKPathBuilder();
        disc.AddCircle(x, y, radius);
        return disc.Detach();
    }

    private static SKPoint OnCircle(float x, float y, float radius, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // Angle 0 is up and grows clockwise: 90 degrees gives (x + radius, y).
        return new SKPoint(x + sin * radius, y - cos * radius);
    }

    private static SKPath Connect(IEnumerable<SKPoint> points)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([.. points], true);
        return path.Detach();
    }
}
