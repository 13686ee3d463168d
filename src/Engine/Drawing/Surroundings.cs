using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// Light and air of the current scene. Colors are linear light, 1 being a white wall in the sun; the sky lights
/// everything by itself.
/// </summary>
public sealed class Surroundings
{
    static Surroundings() => HostReset.Register(() => Current = new Surroundings());

    public static Surroundings Current { get; set; } = new();

    /// <summary>Towards the sun, or the moon.</summary>
    public Vector3 SunDirection { get; set; } = Vector3.Normalize(new Vector3(0.62f, 0.66f, -0.1f));

    public Vector3 SunColor { get; set; } = new(3.3f, 2.95f, 2.45f);

    public Vector3 Zenith { get; set; } = new(0.1f, 0.25f, 0.62f);

    public Vector3 MiddleSky { get; set; } = new(0.26f, 0.48f, 0.86f);

    public Vector3 Horizon { get; set; } = new(0.66f, 0.8f, 0.96f);

    public Vector3 HorizonAtSun { get; set; } = new(0.8f, 0.86f, 0.92f);

    public Vector3 SunGlow { get; set; } = new(0.5f, 0.45f, 0.36f);

    public Vector3 CloudLit { get; set; } = new(1.5f, 1.46f, 1.4f);

    public Vector3 CloudDark { get; set; } = new(0.5f, 0.58f, 0.72f);

    /// <summary>0 for a clear sky, 1 for an overcast one.</summary>
    public float Clouds { get; set; } = 0.4f;

    /// <summary>Share of the light that a metre of air takes away.</summary>
    public float FogDensity { get; set; } = 0.0015f;

    public float Exposure { get; set; } = 1.25f;

    /// <summary>Tints of the dark and the bright parts of the finished picture.</summary>
    public Vector3 ShadowTint { get; set; } = new(0.97f, 1, 1.04f);

    public Vector3 LightTint { get; set; } = new(1.02f, 1, 0.97f);

    /// <summary>How much of the bright parts spills over their edges.</summary>
    public float Bloom { get; set; } = 0.04f;

    /// <summary>0 for a dry world, 1 for a soaked one.</summary>
    public float Wetness { get; set; }

    /// <summary>0 by day, 1 at night: lamps, windows and headlights come on.</summary>
    public float Night { get; set; }

    public Surroundings Copy() => (Surroundings)MemberwiseClone();

    /// <summary>Something between two of them, for weather that turns.</summary>
    public static Surroundings Blend(Surroundings from, Surroundings to, float share)
    {
        float Number(float a, float b) => a + (b - a) * share;
        Vector3 Color(Vector3 a, Vector3 b) => Vector3.Lerp(a, b, share);
        return new Surroundings
        {
            SunDirection = Vector3.Normalize(Color(from.SunDirection, to.SunDirection)),
            SunColor = Color(from.SunColor, to.SunColor),
            Zenith = Color(from.Zenith, to.Zenith),
            MiddleSky = Color(from.MiddleSky, to.MiddleSky),
            Horizon = Color(from.Horizon, to.Horizon),
            HorizonAtSun = Color(from.HorizonAtSun, to.HorizonAtSun),
            SunGlow = Color(from.SunGlow, to.SunGlow),
            CloudLit = Color(from.CloudLit, to.CloudLit),
            CloudDark = Color(from.CloudDark, to.CloudDark),
            Clouds = Number(from.Clouds, to.Clouds),
            FogDensity = Number(from.FogDensity, to.FogDensity),
            Exposure = Number(from.Exposure, to.Exposure),
            ShadowTint = Color(from.ShadowTint, to.ShadowTint),
            LightTint = Color(from.LightTint, to.LightTint),
            Bloom = Number(from.Bloom, to.Bloom),
            Wetness = Number(from.Wetness, to.Wetness),
            Night = Number(from.Night, to.Night),
        };
    }
}
