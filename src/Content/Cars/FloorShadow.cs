using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using static System.MathF;

namespace Duneshift.Content.Cars;

/// <summary>
/// The shadow on the floor around a parked car: a mixture of the light from the frame of lamps above it, as in the garage, and
/// light from all sides.
/// </summary>
internal static class FloorShadow
{
    private const int Columns = 64;
    private const int Rows = 128;
    private const int Lamps = 28;
    private const int Rays = 40;
    private const float LampShare = 0.55f;

    private static readonly Vector2 m_HalfFrame = new(1.15f, 2.35f);

    private static readonly Vector3[] m_Lamps = [.. Enumerable.Range(0, Lamps).Select(i =>
    {
        // Evenly along the four sides.
        var (sin, cos) = SinCos((i + 0.5f) * Tau / Lamps);
        var toSide = MathF.Max(Abs(sin), Abs(cos));
        return new Vector3(cos / toSide * m_HalfFrame.X, 4.72f, sin / toSide * m_HalfFrame.Y);
    })];

    private static readonly Vector3[] m_Directions = [.. Enumerable.Range(0, Rays).Select(i =>
    {
        var share = (i + 0.5f) / Rays;
        var (sin, cos) = SinCos(i * 2.39996323f);
        return new Vector3(cos * Sqrt(share), Sqrt(1 - share), sin * Sqrt(share));
    })];

    /// <param name="from">The floor's corner at the left rear.</param>
    /// <param name="to">The floor's corner at the right front.</param>
    public static Texture Paint(Daylight light, Vector2 from, Vector2 to)
    {
        var pixels = new byte[Columns * Rows * 4];
        Parallel.For(0, Rows, row =>
        {
            for (var column = 0; column < Columns; column++)
            {
                var place = from + (to - from) * new Vector2((column + 0.5f) / Columns, (row + 0.5f) / Rows);
                var free = Pow(LightAt(light, new Vector3(place.X, 0.005f, place.Y)), 1.7f);
                pixels.AsSpan((row * Columns + column) * 4, 4).Fill((byte)(255 * free + 0.5f));
            }
        });
        return Texture.FromPixels("FloorShadow_Data", Columns, Rows, pixels, isColor: false);
    }

    private static float LightAt(Daylight light, Vector3 place)
    {
        var (seen, all) = (0f, 0f);
        foreach (var lamp in m_Lamps)
        {
            var way = lamp - place;
            var strength = way.Y * way.Y / Pow(way.LengthSquared(), 2);
            all += strength;
            if (light.Passes(place, Vector3.Normalize(way))) seen += strength;
        }

        return LampShare * seen / all + (1 - LampShare) * m_Directions.Count(direction => light.Passes(place, direction)) / Rays;
    }
}
