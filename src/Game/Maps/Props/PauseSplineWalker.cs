using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>Holds a walker still at one point of its path.</summary>
public sealed class PauseSplineWalker : Component
{
    public SplineWalker? Walker { get; set; }

    /// <summary>0 at the path's beginning, 1 at its end.</summary>
    public float WaitAtT { get; set; }

    protected override void OnFrame()
    {
        if (Walker.Exists()) Walker.Progress = WaitAtT;
    }
}
