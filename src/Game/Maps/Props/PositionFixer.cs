/*
 * Copies the chosen coordinates once a frame, in either the normal or the late pass, depending on
 * WorkOnLateUpdate. Without a target the object stays where it is.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>Copies its target's position on the chosen axes.</summary>
public sealed class PositionFixer : Component
{
    public SceneObject? Target { get; set; }

    public bool WorkOnLocalPosition { get; set; } = true;

    public bool WorkOnLateUpdate { get; set; }

    public bool FixX { get; set; }

    public bool FixY { get; set; }

    public bool FixZ { get; set; }

    protected override void OnFrame()
    {
        if (!WorkOnLateUpdate) Fix();
    }

    protected override void OnLateFrame()
    {
        if (WorkOnLateUpdate) Fix();
    }

    private void Fix()
    {
        if (!Target.Exists()) return;
        // Local positions are each relative to the object's own parent, so equal numbers can mean
        // different places in the world.
        if (WorkOnLocalPosition) Object.LocalPosition = Fixed(Object.LocalPosition, Target.LocalPosition);
        else Object.Position = Fixed(Object.Position, Target.Position);
    }

    /// <summary>
    /// With only FixX set, own (1, 2, 3) and target (7, 8, 9) give (7, 2, 3).
    /// </summary>
    private Vector3 Fixed(Vector3 own, Vector3 target) =>
        new(FixX ? target.X : own.X, FixY ? target.Y : own.Y, FixZ ? target.Z : own.Z);
}
