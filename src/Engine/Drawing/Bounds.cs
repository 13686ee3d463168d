/*
 * Boxes are values, so operations return a new box and leave the old one unchanged. Around starts
 * from Empty and widens it through With, so no points give Empty. Transform works from center and
 * half size, not from eight corners.
 */
namespace Duneshift.Engine.Drawing;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>
    /// The corners are inverted, so the first With puts both on the added point.
    /// </summary>
    public static Bounds Empty { get; } = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    /// <summary>
    /// A single point counts as empty, but a flat box doesn't.
    /// </summary>
    public bool IsEmpty => Min.X >= Max.X && Min.Y >= Max.Y && Min.Z >= Max.Z;

    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        var bounds = Empty;
        foreach (var point in points) bounds = bounds.With(point);
        return bounds;
    }

    /// <summary>The smallest box that also contains the point.</summary>
    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public bool Holds(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public Bounds Grow(float distance) => new(Min - new Vector3(distance), Max + new Vector3(distance));

    /// <summary>The axis-aligned box around this one after a transformation.</summary>
    public Bounds Transform(in Matrix4x4 place)
    {
        var center = Vector3.Transform(Center, place);
        var half = Size / 2;
        // Absolute values give the farthest reach: a quarter turn about z makes half sizes (1, 2,
        // 3) into (2, 1, 3).
        var reach = Vector3.Abs(new Vector3(place.M11, place.M12, place.M13)) * half.X
            + Vector3.Abs(new Vector3(place.M21, place.M22, place.M23)) * half.Y
            + Vector3.Abs(new Vector3(place.M31, place.M32, place.M33)) * half.Z;
        return new Bounds(center - reach, center + reach);
    }
}
