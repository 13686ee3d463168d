/*
 * Turns the wheel about its own X axis each frame, then levels the children that it had at the
 * start.
 */
using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Maps.Props;

/// <summary>Turns a ferris wheel and keeps its cabins upright.</summary>
public sealed class FerrisWheel : Component
{
    private List<SceneObject> m_Children = [];

    /// <summary>Degrees a second.</summary>
    public float Speed { get; set; } = 5;

    protected override void OnStarted() => m_Children = [.. Object.Children];

    protected override void OnFrame()
    {
        Object.LocalRotation *= Maths.AngleAxis(Speed * Clock.Delta, Vector3.UnitX);
        // This must follow the wheel's turn, which tilts the cabins too. The cross product is
        // horizontal, so each cabin keeps its heading without the tilt.
        foreach (var child in m_Children)
            if (child.Alive) child.Rotation = Maths.LookRotation(Vector3.Cross(child.Right, Vector3.UnitY), Vector3.UnitY);
    }
}
