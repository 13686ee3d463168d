using Duneshift.Engine;
using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>Paints the picture for switched-off mirrors: sky, a hedge and a road that narrows to the horizon.</summary>
internal static class StillRoad
{
    private const int Width = 256;
    private const int Height = 64;

    /// <summary>The height of the horizon, relative to the picture, from the top.</summary>
    private const float Horizon = 0.46f;

    private const float AsphaltShade = 0.09f;
    private const float LineShade = 0.6f;

    /// <param name="air">The light of the race, and the colors of its land.</param>
    public static void Paint(Texture picture, Surroundings air)
    {
        // Roughly the light on level ground.
        var light = air.SunColor * MathF.Max(0, air.SunDirection.Y) + air.MiddleSky;
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < Width * Height; i++)
        {
            var place = new Vector2((i % Width + 0.5f) / Width, (i / Width + 0.5f) / Height);
            var color = Color.FromLight(At(place, air, light));
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = (color.R, color.G, color.B, 255);
        }

        picture.Replace(Width, Height, pixels);
    }

    private static Vector3 At(Vector2 place, Surroundings air, Vector3 light)
    {
        var aside = MathF.Abs(place.X - 0.5f);
        var bumps = 0.012f * MathF.Sin(place.X * 61) + 0.009f * MathF.Sin(place.X * 143 + 1);
        var hedge = Horizon - 0.03f - 0.55f * aside - bumps * (0.4f + 4 * aside);
        var sky = Vector3.Lerp(air.MiddleSky, air.Horizon, Maths.Clamp01(place.Y / Horizon));
        var isSea = air.SeaSide * (place.X - 0.5f) > 0;
        if (place.Y < Horizon)
            return isSea ? sky : Vector3.Lerp(sky, air.SkylineColor * light * 0.7f, Maths.Clamp01((place.Y - hedge) * Height));

        // From the horizon to the car.
        var near = (place.Y - Horizon) / (1 - Horizon);
        var halfRoad = 0.012f + 0.5f * near;
        var pixel = 1f / Width;
        var road = Maths.Clamp01((halfRoad - aside) / pixel);
        var lines = MathF.Max(Line(aside, halfRoad * 0.93f, near, pixel), MathF.Sin(9 / (near + 0.12f)) > 0.2f ? Line(aside, halfRoad * 0.31f, near, pixel) : 0);
        // Beside a sea, the color of the ground is that of the water.
        var land = isSea || air.SeaSide == 0 ? air.GroundColor : air.SkylineColor;
        var ground = Vector3.Lerp(land, new Vector3(Maths.Lerp(AsphaltShade, LineShade, lines)), road) * light;
        return Vector3.Lerp(air.Horizon, ground, Maths.Clamp01(0.55f + near * 2));
    }

    private static float Line(float aside, float at, float near, float pixel) =>
        Maths.Clamp01((0.012f * near + pixel * 0.5f - MathF.Abs(aside - at)) / pixel);
}
