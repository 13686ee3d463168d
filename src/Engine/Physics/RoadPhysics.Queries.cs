/*
 * Answers queries by going through m_Colliders, filtered by layer mask. Rays and box casts both
 * end in Crosses, which measures the distance along a normalized direction, while overlaps compare
 * the distance of centers with the half sizes. Centers and half sizes are those the boxes stored
 * last, but rays read the rotation from the object at the time of the query.
 */
namespace Duneshift.Engine.Physics;

/// <summary>
/// Ray, box and overlap queries. Casts ignore boxes that contain their start. Only <see cref="RayThrough"/> finds triggers.
/// </summary>
public static partial class RoadPhysics
{
    public static bool Ray(Vector3 origin, Vector3 direction, float length, uint layers, out Hit hit)
    {
        hit = default;
        var nearest = length;
        direction = Vector3.Normalize(direction);
        foreach (var collider in m_Colliders)
        {
            if (!IsSolid(collider, layers) || !RayMeets(collider, origin, direction, nearest, out var distance)) continue;
            // The distance becomes the new limit, so only a strictly nearer box replaces this hit;
            // on a tie the earlier one in the list stays.
            nearest = distance;
            hit = new Hit(collider, distance);
        }

        return hit.Collider != null;
    }

    /// <summary>Everything along a ray, including triggers, the nearest first.</summary>
    public static List<Hit> RayThrough(Vector3 origin, Vector3 direction, float length, uint layers)
    {
        var hits = new List<Hit>();
        direction = Vector3.Normalize(direction);
        foreach (var collider in m_Colliders)
            if (IsOn(collider, layers) && RayMeets(collider, origin, direction, length, out var distance))
                hits.Add(new Hit(collider, distance));
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }

    /// <summary>Moves an upright box along a line and finds the first box that it hits.</summary>
    public static bool BoxCast(Vector3 center, Vector3 half, Vector3 direction, float length, uint layers, out Hit hit)
    {
        hit = default;
        var nearest = length;
        direction = Vector3.Normalize(direction);
        foreach (var collider in m_Colliders)
        {
            // Growing the box by the moving one's half size turns the cast into a ray from its
            // center.
            if (!IsSolid(collider, layers)
                || !Crosses(collider.WorldCenter - center, collider.Half + half, direction, nearest, out var distance)) continue;
            nearest = distance;
            hit = new Hit(collider, distance);
        }

        return hit.Collider != null;
    }

    public static BoxCollider? FirstOverlap(Vector3 center, Vector3 half, uint layers)
    {
        foreach (var collider in m_Colliders)
        {
            if (!IsSolid(collider, layers)) continue;
            // Negative means overlap on that axis; boxes that just touch have a gap of 0 and don't
            // count.
            var gap = Vector3.Abs(collider.WorldCenter - center) - collider.Half - half;
            if (gap.X < 0 && gap.Y < 0 && gap.Z < 0) return collider;
        }

        return null;
    }

    private static bool IsOn(BoxCollider collider, uint layers) => (layers & (1u << collider.Layer)) != 0;

    private static bool IsSolid(BoxCollider collider, uint layers) => IsOn(collider, layers) && !collider.IsTrigger;

    private static bool RayMeets(BoxCollider collider, Vector3 origin, Vector3 direction, float length, out float distance)
    {
        var to = collider.WorldCenter - origin;
        var turn = collider.Object.Rotation;
        // W is the cosine of half the angle, so turns below about 0.16 degrees count as none. Its
        // sign doesn't matter, since a quaternion and its negative are the same rotation.
        if (MathF.Abs(turn.W) > 0.999999f) return Crosses(to, collider.Half, direction, length, out distance);
        var back = Quaternion.Conjugate(turn);
        return Crosses(Vector3.Transform(to, back), collider.Half, Vector3.Transform(direction, back), length, out distance);
    }

    /// <summary>Where a ray from the origin enters a box around <paramref name="center"/>.</summary>
    private static bool Crosses(Vector3 center, Vector3 half, Vector3 direction, float length, out float distance)
    {
        // Intersects the stretches in which the ray is between each pair of faces. A box 10 ahead
        // on Z with half sizes of 1 gives 9 to 11, so the distance is 9.
        var enter = float.NegativeInfinity;
        var leave = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            // A ray parallel to these faces is between them all along or not at all, so the axis
            // sets no limits.
            if (MathF.Abs(direction[axis]) < 1e-9f)
            {
                if (MathF.Abs(center[axis]) >= half[axis])
                {
                    distance = 0;
                    return false;
                }

                continue;
            }

            var middle = center[axis] / direction[axis];
            var reach = half[axis] / MathF.Abs(direction[axis]);
            enter = MathF.Max(enter, middle - reach);
            leave = MathF.Min(leave, middle + reach);
        }

        distance = enter;
        // A negative entry means that the ray starts inside the box or beyond it.
        return enter >= 0 && enter <= leave && enter < length;
    }
}
