/*
 * Finds the distance to the nearest edge and, by counting the edges that a ray towards larger x
 * crosses, whether the point is inside.
 */
namespace Duneshift.Content.Modelling;

/// <summary>A closed polygon with slightly rounded corners, as a distance in its plane: negative inside.</summary>
internal sealed class Outline(float rounding, params (float X, float Y)[] corners)
{
    private readonly Vector2[] m_Corners = [.. corners.Select(corner => new Vector2(corner.X, corner.Y))];

    public float Distance(float x, float y)
    {
        var point = new Vector2(x, y);
        var nearest = float.MaxValue;
        var inside = false;
        for (var i = 0; i < m_Corners.Length; i++)
        {
            var corner = m_Corners[i];
            var last = m_Corners[i == 0 ? m_Corners.Length - 1 : i - 1];
            var (edge, way) = (last - corner, point - corner);
            // Neighbouring corners must differ, since an edge without length gives 0/0 here.
            var share = Math.Clamp(Vector2.Dot(way, edge) / edge.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, (way - edge * share).LengthSquared());
            if (corner.Y > y != last.Y > y && x < (last.X - corner.X) * (y - corner.Y) / (last.Y - corner.Y) + corner.X)
                inside = !inside;
        }

        // Subtracting moves the border outwards, which rounds convex corners: in a square from 0
        // to 2 with rounding 0.1, the centre gives -1.1.
        return (inside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest)) - rounding;
    }
}
