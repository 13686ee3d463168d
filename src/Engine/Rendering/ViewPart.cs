using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>Finds the part of the picture that contains certain things.</summary>
internal static class ViewPart
{
    private static readonly Vector4 m_Whole = new(-1, -1, 1, 1);

    /// <returns>The left, lower, right and upper edge from -1 to 1, or null if the things aren't visible.</returns>
    public static Vector4? Around(in Bounds things, in Matrix4x4 viewProjection)
    {
        var (least, most) = (Vector2.One, -Vector2.One);
        var (areBehind, reachBehind, areLeft, areRight, areBelow, areAbove) = (true, false, true, true, true, true);
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3(
                (i & 1) == 0 ? things.Min.X : things.Max.X, (i & 2) == 0 ? things.Min.Y : things.Max.Y, (i & 4) == 0 ? things.Min.Z : things.Max.Z);
            var seen = Vector4.Transform(new Vector4(corner, 1), viewProjection);
            areBehind &= seen.W <= 0;
            reachBehind |= seen.W <= 0;
            areLeft &= seen.X < -seen.W;
            areRight &= seen.X > seen.W;
            areBelow &= seen.Y < -seen.W;
            areAbove &= seen.Y > seen.W;
            if (seen.W <= 0) continue;
            var place = new Vector2(seen.X, seen.Y) / seen.W;
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        }

        if (areBehind || areLeft || areRight || areBelow || areAbove) return null;
        // Things that reach behind the camera have no edges in the picture, so return all of it.
        if (reachBehind) return m_Whole;
        (least, most) = (Vector2.Max(least, -Vector2.One), Vector2.Min(most, Vector2.One));
        return least.X < most.X && least.Y < most.Y ? new Vector4(least, most.X, most.Y) : null;
    }
}
