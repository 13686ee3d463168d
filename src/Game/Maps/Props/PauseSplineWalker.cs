using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>Stops a walker at one point of its path until it is released. After one round it stops there again.</summary>
public sealed class PauseSplineWalker : Component
{
    /// <summary>The completed part of the round; 1 while the walker waits.</summary>
    private float m_Way = 1;

    public SplineWalker? Walker { get; set; }

    /// <summary>0 at the path's beginning, 1 at its end.</summary>
    public float WaitAtT { get; set; }

    /// <summary>Shown while the walker waits.</summary>
    public SceneObject? Waiting { get; set; }

    /// <summary>Shown while the walker moves.</summary>
    public SceneObject? Walking { get; set; }

    /// <summary>Starts one round.</summary>
    public void Release() => m_Way = 0;

    protected override void OnEnabled() => m_Way = 1;

    protected override void OnFrame()
    {
        if (!Walker.Exists()) return;
        var way = (Walker.Progress - WaitAtT + 1) % 1;
        if (way < m_Way) (m_Way, Walker.Progress) = (1, WaitAtT);
        else m_Way = way;
        if (Waiting.Exists()) Waiting.Active = m_Way == 1;
        if (Walking.Exists()) Walking.Active = m_Way < 1;
    }
}
