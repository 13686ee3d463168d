using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>The shells of helmets as solids, around the middle of the head: x to the right, z forwards.</summary>
/// <param name="Crown">Radii of the skull.</param>
/// <param name="Chin">Middle and radii of the chin guard.</param>
/// <param name="Merge">How softly the chin guard merges with the skull.</param>
internal sealed record HelmetShape(
    Vector3 Crown, Vector3 ChinPlace, Vector3 Chin, float Merge, Func<float, (float Top, float Bottom)> Opening, float OpeningHalfAngle)
{
    /// <summary>A wedge-shaped visor and a small spoiler.</summary>
    public static HelmetShape Racing { get; } = new(new(0.132f, 0.141f, 0.150f), new(0, -0.068f, 0.042f), new(0.098f, 0.074f, 0.116f), 0.06f,
        angle => (0.050f - 0.012f * angle, -0.030f + 0.018f * angle), 1.30f) { HasSpoiler = true };

    /// <summary>A peak against the sun and a narrow opening for goggles.</summary>
    public static HelmetShape Rally { get; } = new(new(0.132f, 0.141f, 0.150f), new(0, -0.082f, 0.070f), new(0.080f, 0.050f, 0.118f), 0.045f,
        angle => (0.046f, -0.034f + 0.005f * angle), 1.02f) { HasPeak = true };

    /// <summary>Without a chin guard: a dark shield covers the face, and a peak keeps off the sun.</summary>
    public static HelmetShape OpenFace { get; } = new(new(0.132f, 0.141f, 0.150f), new(0, -0.062f, 0.030f), new(0.096f, 0.086f, 0.108f), 0.06f,
        angle => (0.046f, -0.22f + 0.02f * angle), 1.12f) { HasPeak = true };

    /// <summary>Round, with a small window.</summary>
    public static HelmetShape Classic { get; } = new(new(0.132f, 0.141f, 0.150f), new(0, -0.062f, 0.038f), new(0.108f, 0.082f, 0.110f), 0.06f,
        _ => (0.046f, -0.020f), 1.05f);

    /// <summary>A large curved visor and a fin.</summary>
    public static HelmetShape Bubble { get; } = new(new(0.131f, 0.140f, 0.158f), new(0, -0.068f, 0.042f), new(0.098f, 0.074f, 0.116f), 0.06f,
        angle => (0.066f - 0.020f * angle, -0.062f + 0.040f * angle), 1.48f) { HasFin = true };

    public bool HasSpoiler { get; init; }

    public bool HasPeak { get; init; }

    public bool HasFin { get; init; }

    public float Solid(Vector3 p)
    {
        var shell = Shell(p);
        if (HasSpoiler)
        {
            var lip = Shapes.Box(
            new Vector3(p.X, p.Y - 0.088f + 0.10f * Abs(p.X), p.Z + 0.125f + 0.35f * (p.Y - 0.085f)), new Vector3(0.078f, 0.0095f, 0.050f), 0.008f);
            shell = Blend.Min(shell, lip, 0.022f);
        }

        if (HasPeak)
        {
            var forward = p.Z - 0.055f;
            var droop = 0.32f * (forward - 0.03f) + 2.2f * p.X * p.X;
            var peak = Shapes.Box(
            new Vector3(p.X, p.Y - 0.118f + droop, forward - 0.055f), new Vector3(0.098f - 0.20f * Max(0, forward - 0.04f), 0.0085f, 0.085f), 0.008f);
            shell = Blend.Min(shell, peak, 0.018f);
        }

        if (HasFin)
        {
            var fin = Blend.Max(Abs(p.X) - 0.009f + 0.03f * Max(0, p.Y - 0.10f), Abs(p.Z + 0.055f) - 0.095f, 0.012f);
            fin = Blend.Max(fin, p.Y - 0.160f + 0.30f * Max(0, p.Z + 0.05f) + 0.25f * Max(0, -p.Z - 0.10f), 0.012f);
            shell = Blend.Min(shell, Blend.Max(fin, 0.09f - p.Y, 0.01f), 0.016f);
        }

        return shell;
    }

    /// <summary>Negative within the opening for the visor.</summary>
    public float Window(Vector3 p)
    {
        var angle = Atan2(Abs(p.X), p.Z);
        var (top, bottom) = Opening(angle);
        return Blend.Max(Abs(p.Y - (top + bottom) / 2) - (top - bottom) / 2, (angle - OpeningHalfAngle) * 0.13f, 0.035f);
    }

    private float Shell(Vector3 p)
    {
        var head = Shapes.Ellipsoid(p - new Vector3(0, 0.022f, -0.006f), Crown);
        head = Blend.Min(head, Shapes.Ellipsoid(p - ChinPlace, Chin), Merge);
        head = Blend.Min(head, Shapes.Ellipsoid(p - new Vector3(0, -0.06f, -0.03f), new Vector3(0.112f, 0.09f, 0.112f)), 0.05f);
        return Blend.Max(head, -(p.Y + 0.128f + 0.12f * (p.Z - 0.02f)), 0.016f);
    }
}
