namespace Duneshift.Engine.Drawing;

/// <summary>Light from all sides summed up as nine harmonics, which shaders turn into the light on any slope.</summary>
public static class Harmonics
{
    public const int Count = 9;

    /// <summary>So many directions, evenly spread.</summary>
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

    /// <summary>Adds light that comes from a direction.</summary>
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
