/*
 * Gathers the values of the surroundings that the painted sky shows into one comparable value and
 * passes them to the shader. Of takes the snapshot, and Describe writes it to the uniforms. A new
 * input has to go through both, or a change of it would not make the looks unequal.
 */
using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>Everything that the painted sky depends on. If it is equal, the sky needn't be painted again.</summary>
internal readonly record struct SkyLook(
    Vector3 Sun, Vector3 SunLight, Vector3 Zenith, Vector3 Middle, Vector3 Horizon, Vector3 HorizonAtSun, Vector3 Glow,
    Vector3 CloudLit, Vector3 CloudDark, Vector4 Clouds, Vector3 Hills, Vector3 Ground, Vector4 Edge)
{
    /// <summary>
    /// The first cloud value falls as clouds increase: 0.71 at 0, 0.18 at 1.
    /// </summary>
    public static SkyLook Of(Surroundings air) => new(
        air.SunDirection, air.SunColor, air.Zenith, air.MiddleSky, air.Horizon, air.HorizonAtSun, air.SunGlow, air.CloudLit,
        air.CloudDark, new Vector4(0.71f - 0.53f * air.Clouds, air.HeapedClouds, air.Stars, air.SunDisc), air.SkylineColor,
        air.GroundColor, new Vector4((int)air.Skyline, air.SeaSide, air.Night, air.SkySeed));

    /// <summary>
    /// The program must be in use. SunLight has no uniform of its own and only acts through Lit.
    /// </summary>
    public void Describe(ShaderProgram program)
    {
        program.Set("Sun", Sun);
        program.Set("Zenith", Zenith);
        program.Set("MiddleSky", Middle);
        program.Set("Horizon", Horizon);
        program.Set("HorizonAtSun", HorizonAtSun);
        program.Set("SunGlow", Glow);
        program.Set("CloudLit", CloudLit);
        program.Set("CloudDark", CloudDark);
        program.Set("Clouds", Clouds);
        program.Set("NearHills", Lit(Hills));
        program.Set("FarHills", Lit(Hills * 0.9f + new Vector3(0.02f, 0.03f, 0.04f)));
        program.Set("Ground", Lit(Ground));
        program.Set("Edge", Edge);
    }

    private Vector3 Lit(Vector3 color)
    {
        // A weighted mean: the weights 1, 2 and 1 add up to 4. The sun's factor is 0.55 at a
        // height of 0.5 and doesn't fall below 0.39.
        var sky = (Zenith + Middle * 2 + Horizon) * 0.25f;
        return color * (SunLight * (0.35f + 0.4f * Math.Max(Sun.Y, 0.1f)) + sky * 1.1f);
    }
}
