/*
 * Blends an object's place between two frames, for pictures drawn in between.
 */
namespace Duneshift.Engine.Scenes;

/// <summary>Position, rotation and scale relative to the parent.</summary>
internal readonly record struct LocalPlace(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    /// <summary>
    /// With a share of 0.25, a position going from 0 to 4 gives 1.
    /// </summary>
    public static LocalPlace Between(in LocalPlace from, in LocalPlace to, float share) => new(
        Vector3.Lerp(from.Position, to.Position, share),
        from.Rotation == to.Rotation ? to.Rotation : Quaternion.Slerp(from.Rotation, to.Rotation, share),
        Vector3.Lerp(from.Scale, to.Scale, share));
}
