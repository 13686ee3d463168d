namespace Duneshift.Content.Maps.Ground;

/// <summary>Lays the asphalt between the barriers.</summary>
internal static class RoadLayer
{
    /// <summary>Where asphalt ends and ground begins, hidden below the barriers.</summary>
    public const float Edge = 6.9f;

    private const float Step = 50;

    private static readonly (float X, float Openness)[] m_Columns = [(-Edge, 0.6f), (-5.9f, 1), (5.9f, 1), (Edge, 0.6f)];

    public static void Lay(StageBuilder stage)
    {
        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += Step)
        {
            var mesh = stage.Chunk("Road", z);
            var first = (uint)mesh.CornerCount;
            foreach (var (x, openness) in m_Columns)
            {
                mesh.Color = new Vector4(openness, 1, 1, 1);
                mesh.Corner(new Vector3(x, 0, z), Vector3.UnitY);
                mesh.Corner(new Vector3(x, 0, z + Step), Vector3.UnitY);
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
