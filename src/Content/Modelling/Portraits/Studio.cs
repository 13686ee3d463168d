using Duneshift.Engine;
using static System.MathF;

namespace Duneshift.Content.Modelling.Portraits;

/// <summary>The lighting of portraits: a large soft light overhead, long ones at the sides, and a bright floor.</summary>
internal static class Studio
{
    private static readonly Vector3 m_Key = Vector3.Normalize(new Vector3(-0.5f, 0.75f, 0.6f));

    /// <summary>The finished color of a surface.</summary>
    /// <param name="toEye">From the surface towards the camera.</param>
    public static Vector3 Shade(SurfaceLook look, Vector3 normal, Vector3 toEye, float openness)
    {
        if (Vector3.Dot(normal, toEye) < 0) normal = -normal;
        var facing = MathF.Max(Vector3.Dot(normal, toEye), 0.02f);
        var edge = Pow(1 - facing, 5);
        var received = (0.32f + 0.5f * (normal.Y * 0.5f + 0.5f)) * openness + 0.85f * MathF.Max(0, Vector3.Dot(normal, m_Key));
        var mirrored = Vector3.Reflect(-toEye, normal);

        var color = look.Color * (1 - look.Metal * 0.85f) * received;
        var shine = Vector3.Lerp(new Vector3(0.04f), look.Color, look.Metal);
        color += shine * Surroundings(mirrored, look.Roughness) * openness;
        var coat = look.Coat * MathF.Min(0.5f, 0.045f + 0.955f * edge);
        color = color * (1 - coat) + Surroundings(mirrored, 0.02f) * (coat * openness);
        return color + look.Light;
    }

    /// <summary>Converts light to the color on a screen, 0 to 1.</summary>
    public static Vector3 Develop(Vector3 light)
    {
        light *= 1.15f;
        var curve = light * (light * 2.51f + new Vector3(0.03f)) / (light * (light * 2.43f + new Vector3(0.59f)) + new Vector3(0.14f));
        curve = Vector3.Clamp(curve, Vector3.Zero, Vector3.One);
        return new Vector3(Pow(curve.X, 1 / 2.2f), Pow(curve.Y, 1 / 2.2f), Pow(curve.Z, 1 / 2.2f));
    }

    private static Vector3 Surroundings(Vector3 way, float roughness)
    {
        var blur = 0.03f + roughness * 0.5f;
        if (way.Y < 0) return Vector3.Lerp(new Vector3(0.16f), new Vector3(0.42f), MathF.Max(0, 1 + way.Y * 4));
        var light = Vector3.Lerp(new Vector3(0.1f, 0.105f, 0.12f), new Vector3(0.26f, 0.27f, 0.3f), way.Y);
        var (x, z) = (Abs(way.X) / MathF.Max(way.Y, 0.01f), Abs(way.Z) / MathF.Max(way.Y, 0.01f));
        light += new Vector3(1.5f, 1.52f, 1.58f) * (Fade(x, 0.55f, blur * 2) * Fade(z, 2.2f, blur * 3));
        light += new Vector3(1.25f, 1.2f, 1.12f) * (Fade(Abs(way.Y - 0.3f), 0.1f, blur) * (1 - Fade(Abs(way.X), 0.5f, blur)));
        return light;
    }

    /// <summary>1 below the limit, 0 above, with a soft edge.</summary>
    private static float Fade(float value, float limit, float softness) =>
        Maths.Smooth(Maths.InverseLerp(limit + softness, limit - softness, value));
}
