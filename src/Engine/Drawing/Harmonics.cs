namespace Duneshift.Engine.Drawing;

/// <summary>
/// Sums up the light from all directions as nine spherical harmonics, from which shaders calculate the light on a surface by its
/// normal.
/// </summary>
public static class Harmonics
{
    public const int Count = 9;

    /// <summary>Returns evenly distributed directions.</summary>
    public static Vector3[] Directions(int count)
    {
        var directions = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var y = 1 - (2 * i + 1f) / count;
            var radius = MathF.Sqrt(1 - y * y);
            var (sin, cos) = MathF.SinCos(i * 2.39996323f);
            directions[i] = new Vector3(radius * cos, y, radius * sin);
        }

        return directions;
    }

    /// <summary>Adds the light from a direction.</summary>
    public static void Add(Span<Vector3> harmonics, Vector3 from, Vector3 light)
    {
        harmonics[0] += light;
        harmonics[1] += light * (2 * from.Y);
        harmonics[2] += light * (2 * from.Z);
        harmonics[3] += light * (2 * from.X);
        harmonics[4] += light * (3.75f * from.X * from.Y);
        harmonics[5] += light * (3.75f * from.Y * from.Z);
        harmonics[6] += light * (0.3125f * (3 * from.Z * from.Z - 1));
        harmonics[7] += light * (3.75f * from.X * from.Z);
        harmonics[8] += light * (0.9375f * (from.X * from.X - from.Y * from.Y));
    }
}
