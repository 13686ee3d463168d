using static System.MathF;

namespace Duneshift.Content.Modelling;

/// <summary>The distances of a point to simple solids around the origin.</summary>
internal static class Shapes
{
    public static float Ball(Vector3 point, float radius) => point.Length() - radius;

    /// <summary>A box by its half size, with rounded edges.</summary>
    public static float Box(Vector3 point, Vector3 half, float rounding)
    {
        var beyond = Vector3.Abs(point) - half + new Vector3(rounding);
        return Vector3.Max(beyond, Vector3.Zero).Length() + Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0) - rounding;
    }

    /// <summary>A rod with round ends that may be thicker at one of them.</summary>
    public static float Rod(Vector3 point, Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var along = to - from;
        var share = Math.Clamp(Vector3.Dot(point - from, along) / along.LengthSquared(), 0, 1);
        return (point - from - along * share).Length() - (fromRadius + (toRadius - fromRadius) * share);
    }

    /// <summary>An egg by its three radii; exact enough near its surface.</summary>
    public static float Ellipsoid(Vector3 point, Vector3 radii)
    {
        var scaled = point / radii;
        var steepness = (scaled / radii).Length();
        var length = scaled.Length();
        return steepness < 1e-6f ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) : length * (length - 1) / steepness;
    }
}
