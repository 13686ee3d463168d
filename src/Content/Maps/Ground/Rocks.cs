using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Ground;

/// <summary>Boulders, table mountains and walls of rock, in flat facets; the surface "Rock" paints their layers.</summary>
internal static class Rocks
{
    /// <summary>Half width of a table mountain by its height, from the foot to the rim of the top.</summary>
    private static readonly float[] m_MesaProfile = [1.5f, 1.24f, 1.02f, 0.92f, 0.88f, 0.8f, 0.77f, 0.71f, 0.68f, 0.66f, 0];

    public static MeshBuilder Boulder(int seed, int detail, float flatness)
    {
        var bumps = new Bumps(seed);
        return Ball(detail * 2, detail, (turn, level) =>
        {
            var rise = MathF.PI * (level - 0.5f);
            var way = new Vector3(MathF.Cos(turn) * MathF.Cos(rise), MathF.Sin(rise), MathF.Sin(turn) * MathF.Cos(rise));
            var radius = 1 + 0.42f * bumps.At(way * 1.2f);
            // Rounds the radius to steps, like broken rock.
            radius = MathF.Round(radius * 6) / 6 * 0.6f + radius * 0.4f;
            return way * radius * new Vector3(1, flatness, 1);
        });
    }

    /// <summary>A table mountain about 20 m in radius and 26 m high.</summary>
    public static MeshBuilder Mesa(int seed, int detail)
    {
        var bumps = new Bumps(seed);
        var levels = m_MesaProfile.Length - 1;
        return Ball(detail, levels, (turn, level) =>
        {
            var way = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn));
            var radius = m_MesaProfile[(int)MathF.Round(level * levels)]
                * (1 + 0.3f * bumps.At(way * 1.3f) + 0.1f * bumps.At(way * 4.1f + new Vector3(0, level * 0.7f, 0)));
            var height = MathF.Min(level * levels / (levels - 1f), 1) * (1 + 0.05f * bumps.At(way * 2));
            return new Vector3(way.X * radius * 20, height * 26, way.Z * radius * 20);
        });
    }

    /// <summary>A wall of rock along the road, low at both ends. Returns places on its ledges and its top.</summary>
    /// <param name="depth">How deep its clefts are: 1 for smooth sandstone, more for broken rock.</param>
    public static List<Vector3> Cliff(Site site, int side, float x, float from, float to, float height, float depth = 1)
    {
        var ledges = new List<Vector3>();
        var bumps = new Bumps(side * 7 + site.Number);
        ReadOnlySpan<(float Out, float Up)> profile =
            [(0, -0.06f), (0.35f, 0.3f), (1.1f, 0.34f), (1.5f, 0.66f), (2.8f, 0.7f), (3.3f, 1), (9, 1.04f), (26, 0.9f),
            (44, 0.1f)];
        const float step = 3.5f;
        const int inside = 6;
        var rows = (int)((to - from) / step);
        var places = new Vector3[rows + 1, profile.Length];
        for (var row = 0; row <= rows; row++)
        {
            var z = from + row * step;
            var ends = Math.Clamp(MathF.Min(z - from, to - z) / 55, 0, 1);
            for (var i = 0; i < profile.Length; i++)
            {
                var (out_, up) = profile[i];
                var rough = bumps.At(new Vector3(z * 0.07f, up * 3, 0)) * 1.9f
                    + bumps.At(new Vector3(z * 0.31f, up * 5, 4)) * 1.3f;
                rough += (depth - 1) * (1 + 1.7f * bumps.At(new Vector3(z * 1.1f, up * 9, 2)));
                var tall = height * (0.25f + 0.75f * ends * ends) * (1 + 0.18f * bumps.At(new Vector3(z * 0.021f, 0, 9)));
                places[row, i] = new Vector3(side * (x + out_ + MathF.Max(-0.35f, rough) * MathF.Min(1, out_ + 0.3f)),
                    up * tall * (ends > 0 ? 1 : 0.04f), z);
            }
        }

        for (var row = 0; row < rows; row++)
        {
            foreach (var ledge in (ReadOnlySpan<int>)[2, 4, inside]) ledges.Add(places[row, ledge]);
            var mesh = site.Stage.Chunk("Rock", places[row, 0].Z);
            for (var i = 0; i < profile.Length - 1; i++)
            {
                mesh.Color = new Vector4(0.65f + 0.35f * profile[i].Up, 1, 1, 1);
                var (a, b, c, d) = (places[row, i], places[row, i + 1], places[row + 1, i + 1], places[row + 1, i]);
                if (side > 0) mesh.Quad(d, c, b, a);
                else mesh.Quad(a, b, c, d);
            }

            // Only faces turned away from the sun cast shadows. The rock is hollow, so another wall inside it keeps sunlight from
            // its foot and from the bushes there.
            var (near, far) = (places[row, inside], places[row + 1, inside]);
            if (side > 0) mesh.Quad(far with { Y = -1 }, far, near, near with { Y = -1 });
            else mesh.Quad(near with { Y = -1 }, near, far, far with { Y = -1 });
        }

        return ledges;
    }

    private static MeshBuilder Ball(int around, int levels, Func<float, float, Vector3> at)
    {
        var mesh = new MeshBuilder();
        for (var level = 0; level < levels; level++)
        {
            mesh.Color = new Vector4(level < levels * 0.4f ? 0.7f : 1, 1, 1, 1);
            for (var i = 0; i < around; i++)
            {
                Vector3 At(int corner, int row) => at(corner % around * MathF.Tau / around, row / (float)levels);
                var (a, b, c, d) = (At(i, level), At(i, level + 1), At(i + 1, level + 1), At(i + 1, level));
                if (Vector3.Cross(c - a, d - b).LengthSquared() > 1e-8f) mesh.Quad(a, b, c, d);
            }
        }

        return mesh;
    }

    private sealed class Bumps(int seed)
    {
        private readonly Vector3 m_Shift = new Vector3(seed * 1.37f, seed * 2.71f, seed * 0.61f);

        /// <summary>Smooth noise of about -1 to 1.</summary>
        public float At(Vector3 p) => MathF.Sin(p.X * 2.1f + m_Shift.X) * MathF.Cos(p.Z * 2.3f + m_Shift.Y) * 0.5f
            + MathF.Sin(p.Y * 3.7f + p.X * 3.1f + m_Shift.Z) * 0.28f + MathF.Sin(p.Z * 6.3f + m_Shift.X + p.Y * 2) * 0.16f;
    }
}
