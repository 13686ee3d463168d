using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Maps.Props;

/// <summary>Turns each child about its own axes.</summary>
public sealed class ChildrenRotator : Component
{
    private SceneObject[] m_Children = [];

    /// <summary>Degrees a second about each axis.</summary>
    public Vector3 Eulers { get; set; }

    protected override void OnStarted() => m_Children = [.. Object.Children];

    protected override void OnFrame()
    {
        var turn = Maths.Euler(Eulers * Clock.Delta);
        foreach (var child in m_Children)
            if (child.Alive) child.LocalRotation = Quaternion.Normalize(child.LocalRotation * turn);
    }
}
