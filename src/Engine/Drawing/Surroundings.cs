using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// Light and weather of the current scene. Colors are linear light; 1 is a white wall in the sun. The ambient light is calculated
/// from the sky.
/// </summary>
public sealed class Surroundings
{
    static Surroundings() => HostReset.Register(() => (Current, Flash, Shelter, CameraLight) = (new Surroundings(), 0, 0, Vector3.Zero));

    /// <summary>
    /// The current light and weather. Setting it repaints the sky at once, which takes a moment. Use <see cref="TurnTo"/> for
    /// gradual changes.
    /// </summary>
    public static Surroundings Current
    {
        get;
        set
        {
            field = value;
            Coming = null;
        }
    } = new();

    /// <summary>Brightness that lightning adds to the whole sky, 0 for none.</summary>
    public static float Flash { get; set; }

    /// <summary>How much <see cref="RoofLight"/> replaces the light of the sky, from 0 in the open to 1 in a tunnel.</summary>
    public static float Shelter { get; set; }

    /// <summary>
    /// A lamp beside the camera, as films use: it lights what stands before the camera more than what is far behind. It only shines as far
    /// as there is <see cref="Gloom"/>. Outdoors only, since rooms have one of their own.
    /// </summary>
    public static Vector3 CameraLight { get; set; }

    /// <summary>The next weather while it is changing, or null.</summary>
    internal static Surroundings? Coming { get; private set; }

    /// <summary>Progress of the change, 0 to 1.</summary>
    internal static float Turned => Coming == null ? 0 : Maths.InverseLerp((float)m_TurnStart, (float)m_TurnEnd, (float)Clock.Now);

    private static double m_TurnStart;
    private static double m_TurnEnd;

    /// <summary>Changes the light and weather gradually, over some seconds of game time.</summary>
    public static void TurnTo(Surroundings next, float seconds)
    {
        if (Coming != null) Current = Blend(Current, Coming, Turned);
        Coming = next;
        m_TurnStart = Clock.Now;
        m_TurnEnd = Clock.Now + seconds;
    }

    /// <summary>The light and weather to draw with, blended while it is changing.</summary>
    internal static Surroundings Drawn
    {
        get
        {
            // Setting the current one ends the change.
            if (Coming != null && Turned >= 1) Current = Coming;
            return Coming == null ? Current : Blend(Current, Coming, Turned);
        }
    }

    /// <summary>
    /// How much of a film's light is needed, from 0 to 1. Where the sun is high enough, more light would only take away the shape of
    /// things, and at night their own lamps help.
    /// </summary>
    internal float Gloom => Maths.Clamp01(1.2f - SunColor.Y * SunDirection.Y) * (1 - 0.4f * Night);

    /// <summary>Direction to the sun or moon.</summary>
    public Vector3 SunDirection { get; set; } = Vector3.Normalize(new Vector3(0.62f, 0.66f, -0.1f));

    public Vector3 SunColor { get; set; } = new(3.3f, 2.95f, 2.45f);

    public Vector3 Zenith { get; set; } = new(0.1f, 0.25f, 0.62f);

    public Vector3 MiddleSky { get; set; } = new(0.26f, 0.48f, 0.86f);

    public Vector3 Horizon { get; set; } = new(0.66f, 0.8f, 0.96f);

    public Vector3 HorizonAtSun { get; set; } = new(0.8f, 0.86f, 0.92f);

    public Vector3 SunGlow { get; set; } = new(0.5f, 0.45f, 0.36f);

    public Vector3 CloudLit { get; set; } = new(1.5f, 1.46f, 1.4f);

    public Vector3 CloudDark { get; set; } = new(0.5f, 0.58f, 0.72f);

    /// <summary>From 0 for a clear sky to 1 for an overcast one.</summary>
    public float Clouds { get; set; } = 0.4f;

    /// <summary>Cumulus clouds near the horizon, from 0 for none to 1 for many.</summary>
    public float HeapedClouds { get; set; } = 1;

    public float Stars { get; set; }

    /// <summary>Brightness of the sun's or moon's disc, as a multiple of <see cref="SunGlow"/>.</summary>
    public float SunDisc { get; set; } = 12;

    public Skyline Skyline { get; set; } = Skyline.Hills;

    /// <summary>Color of the distant hills in white light.</summary>
    public Vector3 SkylineColor { get; set; } = new(0.085f, 0.13f, 0.045f);

    /// <summary>Color of the distant ground in white light.</summary>
    public Vector3 GroundColor { get; set; } = new(0.14f, 0.15f, 0.075f);

    /// <summary>Sea up to the horizon: -1 on the left, 1 on the right, 0 for none.</summary>
    public float SeaSide { get; set; }

    /// <summary>Seed for the shapes of clouds and skyline.</summary>
    public float SkySeed { get; set; }

    /// <summary>Street lamps. <see cref="Night"/> sets their brightness.</summary>
    public LampRows? Lamps { get; set; }

    /// <summary>Multiplies the ambient light from the sky.</summary>
    public Vector3 AmbientLight { get; set; } = Vector3.One;

    /// <summary>The ambient light in tunnels; black if the sky lights them as well.</summary>
    public Vector3 RoofLight { get; set; }

    /// <summary>Multiplies the color of distant fog.</summary>
    public Vector3 FogColor { get; set; } = Vector3.One;

    /// <summary>Share of the light that is lost per metre.</summary>
    public float FogDensity { get; set; } = 0.0015f;

    /// <summary>How fast the fog gets thinner with height.</summary>
    public float FogFalloff { get; set; } = 0.03f;

    /// <summary>The share of the light that the land reflects onto what stands on it; snow reflects most of it.</summary>
    public float Bounce { get; set; } = 0.18f;

    public float Exposure { get; set; } = 1.25f;

    /// <summary>Tints for the dark and the bright parts of the picture.</summary>
    public Vector3 ShadowTint { get; set; } = new(0.97f, 1, 1.04f);

    public Vector3 LightTint { get; set; } = new(1.02f, 1, 0.97f);

    public float Saturation { get; set; } = 1.05f;

    public float Contrast { get; set; } = 0.4f;

    /// <summary>How much bright areas glow beyond their edges.</summary>
    public float Bloom { get; set; } = 0.04f;

    /// <summary>How much darker the corners of the picture are than its center.</summary>
    public float Vignette { get; set; } = 0.9f;

    /// <summary>From 0 for dry to 1 for soaked.</summary>
    public float Wetness { get; set; }

    /// <summary>Makes the floor at height 0 reflect, as in a showroom. Wet roads do so anyway.</summary>
    public bool HasMirrorFloor { get; set; }

    /// <summary>
    /// Whether rain may start or the quality may be lowered during the scene. The renderer then builds the shaders for both before
    /// the first picture.
    /// </summary>
    public bool MayChange { get; set; }

    /// <summary>From 0 by day to 1 at night, when lamps, windows and headlights are lit.</summary>
    public float Night { get; set; }

    public Surroundings Copy() => (Surroundings)MemberwiseClone();

    /// <summary>Blends two of them, for changing weather.</summary>
    public static Surroundings Blend(Surroundings from, Surroundings to, float share)
    {
        float Number(float a, float b) => a + (b - a) * share;
        Vector3 Color(Vector3 a, Vector3 b) => Vector3.Lerp(a, b, share);
        var late = share < 0.5f ? from : to;
        return new Surroundings
        {
            HeapedClouds = Number(from.HeapedClouds, to.HeapedClouds),
            Stars = Number(from.Stars, to.Stars),
            SunDisc = Number(from.SunDisc, to.SunDisc),
            Skyline = late.Skyline,
            SkylineColor = Color(from.SkylineColor, to.SkylineColor),
            GroundColor = Color(from.GroundColor, to.GroundColor),
            SeaSide = late.SeaSide,
            SkySeed = late.SkySeed,
            Lamps = late.Lamps,
            HasMirrorFloor = late.HasMirrorFloor,
            MayChange = late.MayChange,
            AmbientLight = Color(from.AmbientLight, to.AmbientLight),
            RoofLight = late.RoofLight,
            FogColor = Color(from.FogColor, to.FogColor),
            FogFalloff = Number(from.FogFalloff, to.FogFalloff),
            Bounce = Number(from.Bounce, to.Bounce),
            Saturation = Number(from.Saturation, to.Saturation),
            Contrast = Number(from.Contrast, to.Contrast),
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
            Vignette = Number(from.Vignette, to.Vignette),
            Wetness = Number(from.Wetness, to.Wetness),
            Night = Number(from.Night, to.Night),
        };
    }
}
