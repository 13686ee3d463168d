namespace Duneshift.Engine.Drawing;

/// <summary>The place of one copy of a scattered mesh.</summary>
/// <param name="Position">Relative to the object that draws it.</param>
/// <param name="Yaw">Rotation about the vertical axis, in degrees.</param>
/// <param name="Scale">1 for the mesh's own size.</param>
/// <param name="Variation">0 to 1, for shaders that tint or sway each copy slightly differently.</param>
public readonly record struct Placement(Vector3 Position, float Yaw, float Scale, float Variation);
