using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>Sums up the light of the whole sky as nine harmonics, which shaders turn into the light on any slope.</summary>
internal static class SkyLight
{
    private const int Directions = 256;

    /// <summary>How much light the ground throws back.</summary>
    private const float GroundShare = 0.18f;

    private const float Saturation = 0.62f;

    private static readonly Vector3[] m_Directions = Spread();

    public static void Measure(Surroundings air, ref FrameData frame)
    {
        ref var harmonics = ref frame.Ambient;
        for (var i = 0; i < 9; i++) harmonics[i] = default;
        var ground = (air.SunColor * Math.Max(air.SunDirection.Y, 0) + air.MiddleSky) * GroundShare;
        frame.GroundLight = ground;
        var share = new Vector4(air.AmbientLight / Directions, 0);
        foreach (var d in m_Directions)
        {
            var color = d.Y > 0 ? Vector3.Min(Color(air, d), new Vector3(4)) : ground;
            var light = new Vector4(color, 0) * share;
            harmonics[0] += light;
            harmonics[1] += light * (2 * d.Y);
            harmonics[2] += light * (2 * d.Z);
            harmonics[3] += light * (2 * d.X);
            harmonics[4] += light * (3.75f * d.X * d.Y);
            harmonics[5] += light * (3.75f * d.Y * d.Z);
            harmonics[6] += light * (0.3125f * (3 * d.Z * d.Z - 1));
            harmonics[7] += light * (3.75f * d.X * d.Z);
            harmonics[8] += light * (0.9375f * (d.X * d.X - d.Y * d.Y));
        }
    }

    /// <summary>The clear sky in a direction; the same formula as in Shaders/paintsky.frag, with clouds as a veil.</summary>
    private static Vector3 Color(Surroundings air, Vector3 d)
    {
        var height = Math.Max(d.Y, 0);
        var nearSun = Math.Max(Vector3.Dot(d, air.SunDirection), 0);
        var flat = Vector2.Normalize(new Vector2(d.X, d.Z) + new Vector2(1e-5f));
        var sun = Vector2.Normalize(new Vector2(air.SunDirection.X, air.SunDirection.Z) + new Vector2(1e-5f));
        var side = Vector2.Dot(flat, sun) * 0.5f + 0.5f;
        var color = Vector3.Lerp(air.Zenith, air.MiddleSky, MathF.Exp(-2.6f * height));
        color = Vector3.Lerp(color, Vector3.Lerp(air.Horizon, air.HorizonAtSun, side * side * side), MathF.Exp(-8 * height));
        // The full blue of the sky would paint every shadow.
        color = Vector3.Lerp(new Vector3(Vector3.Dot(color, new Vector3(0.2126f, 0.7152f, 0.0722f))), color, Saturation);
        return Vector3.Lerp(color, air.CloudDark, air.Clouds * 0.5f)
            + air.SunGlow * (0.18f * MathF.Pow(nearSun, 5) + 0.35f * MathF.Pow(nearSun, 32));
    }

    private static Vector3[] Spread()
    {
        var directions = new Vector3[Directions];
        for (var i = 0; i < Directions; i++)
        {
            var y = 1 - (2 * i + 1f) / Directions;
            var turn = i * 2.39996323f;
            var radius = MathF.Sqrt(1 - y * y);
            directions[i] = new Vector3(radius * MathF.Cos(turn), y, radius * MathF.Sin(turn));
        }

        return directions;
    }
}
