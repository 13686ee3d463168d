namespace Duneshift.Engine.Drawing;

/// <summary>One place of a scattered thing.</summary>
/// <param name="Position">Relative to whatever carries it.</param>
/// <param name="Yaw">Turn about the upright axis, in degrees.</param>
/// <param name="Scale">Size, 1 as modelled.</param>
/// <param name="Variation">0 to 1, for shaders that tint or sway each copy a little differently.</param>
public readonly record struct Placement(Vector3 Position, float Yaw, float Scale, float Variation);
