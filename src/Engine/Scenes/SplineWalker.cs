using Duneshift.Engine.Time;

namespace Duneshift.Engine.Scenes;

/// <summary>Moves its object along a smooth closed path, facing forward.</summary>
public sealed class SplineWalker : Component
{
    /// <summary>The points of the path, relative to the object's parent.</summary>
    public Vector3[] Points { get; set; } = [];

    /// <summary>Seconds per round.</summary>
    public float Duration { get; set; } = 10;

    /// <summary>From 0 at the first point to 1 after a whole round.</summary>
    public float Progress { get; set; }

    protected internal override void OnFrame()
    {
        if (Points.Length < 2) return;
        Progress = (Progress + Clock.Delta / Duration) % 1;
        var place = At(Progress);
        Object.LocalPosition = place;
        Object.LocalRotation = Maths.LookRotation(At((Progress + 0.001f) % 1) - place, Vector3.UnitY);
    }

    private Vector3 At(float progress)
    {
        var way = progress * Points.Length;
        var before = (int)way % Points.Length;
        Vector3 Point(int offset) => Points[(before + offset + Points.Length) % Points.Length];
        var (p0, p1, p2, p3) = (Point(-1), Point(0), Point(1), Point(2));
        var t = way - MathF.Floor(way);
        return 0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t
            + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);
    }
}
