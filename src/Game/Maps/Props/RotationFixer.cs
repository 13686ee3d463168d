/*
 * Copies the world rotation each frame, so the parent's own turning doesn't show; without a target
 * nothing changes.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>Copies its target's rotation.</summary>
public sealed class RotationFixer : Component
{
    public SceneObject? Target { get; set; }

    protected override void OnFrame()
    {
        if (Target.Exists()) Object.Rotation = Target.Rotation;
    }
}
