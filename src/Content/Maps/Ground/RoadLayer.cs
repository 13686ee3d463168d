namespace Duneshift.Content.Maps.Ground;

/// <summary>Lays the asphalt between the barriers.</summary>
internal static class RoadLayer
{
    /// <summary>The border between asphalt and ground, hidden below the barriers.</summary>
    public const float Edge = 6.9f;

    private const float Step = 10;

    private static readonly (float X, float Openness)[] m_Columns = [(-Edge, 0.6f), (-5.9f, 1), (5.9f, 1), (Edge, 0.6f)];

    /// <param name="cover">How much of the sky is hidden at a place along the road, and how much lamps compensate for it.</param>
    public static void Lay(StageBuilder stage, Func<float, (float Hidden, float Lit)> cover)
    {
        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += Step)
        {
            var mesh = stage.Chunk("Road", z);
            var first = (uint)mesh.CornerCount;
            foreach (var (x, besideBarrier) in m_Columns)
            {
                foreach (var row in (ReadOnlySpan<float>)[z, z + Step])
                {
                    var (hidden, lit) = cover(row);
                    mesh.Color = new Vector4(besideBarrier * (1 - hidden), 1 - lit, 1, 1);
                    mesh.Corner(new Vector3(x, 0, row), Vector3.UnitY);
                }
            }

            for (var column = 0u; column < m_Columns.Length - 1; column++)
            {
                var corner = first + column * 2;
                mesh.Triangle(corner, corner + 1, corner + 3);
                mesh.Triangle(corner, corner + 3, corner + 2);
            }
        }
    }
}
