using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>Always turned as its target is.</summary>
public sealed class RotationFixer : Component
{
    public SceneObject? Target { get; set; }

    protected override void OnFrame()
    {
        if (Target.Exists()) Object.Rotation = Target.Rotation;
    }
}
