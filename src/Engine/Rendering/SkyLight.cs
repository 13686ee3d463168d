using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Sums up the light of the whole sky as nine spherical harmonics, from which shaders calculate the ambient light on a surface.
/// </summary>
internal static class SkyLight
{
    /// <summary>The share of the light that a road reflects.</summary>
    private const float RoadShare = 0.18f;

    private const float Saturation = 0.62f;

    private static readonly Vector3[] m_Directions = Harmonics.Directions(256);

    public static void Measure(Surroundings air, ref FrameData frame)
    {
        Span<Vector3> harmonics = stackalloc Vector3[Harmonics.Count];
        harmonics.Clear();
        var received = air.SunColor * Math.Max(air.SunDirection.Y, 0) + air.MiddleSky;
        frame.GroundLight = received * RoadShare;
        var share = air.AmbientLight / m_Directions.Length;
        foreach (var d in m_Directions)
        {
            var color = d.Y > 0 ? Vector3.Min(Color(air, d), new Vector3(4)) : received * air.Bounce;
            Harmonics.Add(harmonics, d, color * share);
        }

        for (var i = 0; i < harmonics.Length; i++) frame.Ambient[i] = new Vector4(harmonics[i], 0);
    }

    /// <summary>
    /// The color of the sky in a direction. The same formula as in Shaders/paintsky.frag, but with an average for the clouds.
    /// </summary>
    private static Vector3 Color(Surroundings air, Vector3 d)
    {
        var height = Math.Max(d.Y, 0);
        var nearSun = Math.Max(Vector3.Dot(d, air.SunDirection), 0);
        var flat = Vector2.Normalize(new Vector2(d.X, d.Z) + new Vector2(1e-5f));
        var sun = Vector2.Normalize(new Vector2(air.SunDirection.X, air.SunDirection.Z) + new Vector2(1e-5f));
        var side = Vector2.Dot(flat, sun) * 0.5f + 0.5f;
        var color = Vector3.Lerp(air.Zenith, air.MiddleSky, MathF.Exp(-2.6f * height));
        color = Vector3.Lerp(color, Vector3.Lerp(air.Horizon, air.HorizonAtSun, side * side * side), MathF.Exp(-8 * height));
        // With the full saturation of the sky, all shadows would look blue.
        color = Vector3.Lerp(new Vector3(Vector3.Dot(color, new Vector3(0.2126f, 0.7152f, 0.0722f))), color, Saturation);
        return Vector3.Lerp(color, air.CloudDark, air.Clouds * 0.5f)
            + air.SunGlow * (0.18f * MathF.Pow(nearSun, 5) + 0.35f * MathF.Pow(nearSun, 32));
    }
}
