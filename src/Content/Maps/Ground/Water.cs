/*
 * Lays a flat sheet of water in pieces of up to 50 m, each in the chunk of its start; the left
 * corners carry one shore value and the right ones the other, so that it blends across the width.
 */
namespace Duneshift.Content.Maps.Ground;

internal static class Water
{
    /// <summary>A flat water surface. The shore values say how shallow it is at its left and right edge.</summary>
    public static void Fill(StageBuilder stage, float left, float right, float from, float to, float y, float shoreLeft = 0,
        float shoreRight = 0)
    {
        const float step = 50;
        for (var z = from; z < to; z += step)
        {
            var mesh = stage.Chunk("Water", z);
            // Shortens the last piece: 0 to 120 gives 50, 50 and 20.
            var end = MathF.Min(z + step, to);
            mesh.Color = new Vector4(1, shoreLeft, 0, 0);
            var first = mesh.Corner(new Vector3(left, y, z), Vector3.UnitY);
            mesh.Corner(new Vector3(left, y, end), Vector3.UnitY);
            mesh.Color = new Vector4(1, shoreRight, 0, 0);
            mesh.Corner(new Vector3(right, y, end), Vector3.UnitY);
            mesh.Corner(new Vector3(right, y, z), Vector3.UnitY);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first, first + 2, first + 3);
        }
    }
}
