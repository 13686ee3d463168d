namespace Duneshift.Engine.Drawing;

/// <summary>
/// Street lamps along the z axis, at every multiple of the spacing. Shaders calculate their light by a formula, so the number of
/// lamps doesn't matter.
/// </summary>
/// <param name="Spacing">Metres between two lamps. When the world is moved, it must be by a multiple of this.</param>
/// <param name="Left">x of the left row.</param>
/// <param name="Right">x of the right row.</param>
/// <param name="Height">Height of the lamps.</param>
/// <param name="Light">Linear light on the ground below a lamp.</param>
public sealed record LampRows(float Spacing, float Left, float Right, float Height, Vector3 Light)
{
    public bool HasLeft { get; init; } = true;

    public bool HasRight { get; init; } = true;
}
