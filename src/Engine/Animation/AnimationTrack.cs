namespace Duneshift.Engine.Animation;

/// <summary>The keyframes of one joint, relative to its rest pose.</summary>
public sealed class AnimationTrack
{
    /// <summary>Path of the joint below the animator's object.</summary>
    public string Joint { get; set; } = "";

    /// <summary>Times of the keys in seconds, ascending.</summary>
    public float[] Times { get; set; } = [];

    public Quaternion[] Turns { get; set; } = [];

    /// <summary>Empty for joints that only rotate.</summary>
    public Vector3[] Moves { get; set; } = [];

    internal (Quaternion Turn, Vector3 Move) At(float time)
    {
        var next = 0;
        while (next < Times.Length && Times[next] <= time) next++;
        var last = Math.Max(0, next - 1);
        next = Math.Min(next, Times.Length - 1);
        var gap = Times[next] - Times[last];
        // Ease in and out at every key: it looks more natural than linear motion.
        var share = Maths.Smooth(gap > 0 ? (time - Times[last]) / gap : 0);
        return (
            Turns.Length > 0 ? Quaternion.Slerp(Turns[last], Turns[next], share) : Quaternion.Identity,
            Moves.Length > 0 ? Vector3.Lerp(Moves[last], Moves[next], share) : default);
    }
}
