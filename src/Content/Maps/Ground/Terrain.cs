/*
 * Builds the ground beside the road as a grid of squares that are Step long and grow wider away
 * from the road. Spread walks along the stage and lets SpreadRow add one strip per side to the
 * "Ground" chunk, asking the Landscape for heights and soil. Height answers for these triangles,
 * not for the land's own curve, so its grid and diagonal must stay the same as those in SpreadRow.
 */
namespace Duneshift.Content.Maps.Ground;

/// <summary>Builds the land on both sides of the road, with more detail near the road.</summary>
internal static class Terrain
{
    private const float Step = 10;

    /// <summary>
    /// Distances from the middle of the road. They must ascend, as Height searches them in order.
    /// The first is 0.1 less than RoadLayer.Edge, so ground and road overlap.
    /// </summary>
    private static readonly float[] m_Columns = [6.8f, 7.6f, 8.8f, 10.5f, 13, 16.5f, 21, 27, 35, 46, 60, 80, 108, 145, 190, 260];

    public static void Spread(StageBuilder stage, Landscape land, int number)
    {
        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += Step)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1]) SpreadRow(stage, land, number, z, side);
    }

    /// <summary>The height of the ground as it is built: between its corners it is flat, whatever the land's own shape.</summary>
    public static float Height(Landscape land, float x, float z, int number)
    {
        var away = MathF.Abs(x);
        var column = Array.FindLastIndex(m_Columns, place => place <= away);
        if (column < 0 || column == m_Columns.Length - 1) return land.Height(x, z, number);
        var across = (away - m_Columns[column]) / (m_Columns[column + 1] - m_Columns[column]);
        // Rounds down for negative z too: -3 falls into the row from -10, with along = 0.7. The
        // rows match those of Spread only while StageBuilder.Half is a multiple of Step.
        var row = MathF.Floor(z / Step) * Step;
        var along = (z - row) / Step;
        float At(int corner, float place) => land.Height(m_Columns[corner] * MathF.Sign(x), place, number);
        var (first, last) = (At(column, row), At(column + 1, row + Step));
        // Each square is two triangles.
        return along > across
            ? first + along * (At(column, row + Step) - first) + across * (last - At(column, row + Step))
            : first + across * (At(column + 1, row) - first) + along * (last - At(column + 1, row));
    }

    private static void SpreadRow(StageBuilder stage, Landscape land, int number, float z, int side)
    {
        var mesh = stage.Chunk("Ground", z);
        var first = (uint)mesh.CornerCount;
        Span<float> tops = stackalloc float[m_Columns.Length];
        for (var column = 0; column < m_Columns.Length; column++)
        {
            for (var row = 0; row < 2; row++)
            {
                var place = new Vector2(m_Columns[column] * side, z + row * Step);
                var height = land.Height(place.X, place.Y, number);
                tops[column] = row == 0 ? height : MathF.Max(tops[column], height);
                mesh.Color = land.Soil(place.X, place.Y, number) with { W = number / 255f };
                mesh.Corner(new Vector3(place.X, height, place.Y), Normal(land, place, number));
            }
        }

        for (var column = 0; column < m_Columns.Length - 1; column++)
        {
            // Skips a square only if all four corners are too low. Its corners stay in the mesh,
            // so the index arithmetic below holds.
            if (tops[column] < land.Lowest && tops[column + 1] < land.Lowest) continue;
            var corner = first + (uint)column * 2;
            // The left side mirrors x, which would turn the triangles over, so two corners swap.
            var (before, after) = side > 0 ? (corner + 1, corner + 2) : (corner + 2, corner + 1);
            mesh.Triangle(corner, before, corner + 3);
            mesh.Triangle(corner, corner + 3, after);
        }
    }

    private static Vector3 Normal(Landscape land, Vector2 place, int number)
    {
        // Slope between points 0.8 to either side; level ground gives (0, 1.6, 0), which points
        // straight up.
        const float reach = 0.8f;
        return Vector3.Normalize(new Vector3(
            land.Height(place.X - reach, place.Y, number) - land.Height(place.X + reach, place.Y, number),
            2 * reach,
            land.Height(place.X, place.Y - reach, number) - land.Height(place.X, place.Y + reach, number)));
    }
}
