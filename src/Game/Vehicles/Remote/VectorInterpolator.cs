/*
 * Keeps timed positions in one list that grows at the end and is trimmed from the front, so
 * callers must push them in order of time.
 */
using Duneshift.Engine;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>A path of positions with times, between which it interpolates.</summary>
public sealed class VectorInterpolator
{
    private readonly List<(Vector3 Value, float Time)> keyFrames = [];

    public bool IsEmpty => keyFrames.Count == 0;

    public void Push(Vector3 value, float time) => keyFrames.Add((value, time));

    /// <summary>After the last position, it returns that.</summary>
    public Vector3 Interpolate(float targetTime)
    {
        // Index of the later end of the matching pair, so 0 means none: with times 1, 2, 3 and
        // target 2, the first match gives 1.
        var next = 0;
        // Goes on after a match, because it also checks the order of the remaining times.
        for (var i = 1; i < keyFrames.Count; i++)
        {
            if (keyFrames[i].Time < keyFrames[i - 1].Time)
            {
                Log.Error("Keyframes are not sorted");
                return Vector3.Zero;
            }

            if (next == 0 && keyFrames[i - 1].Time <= targetTime && targetTime <= keyFrames[i].Time) next = i;
        }

        return keyFrames.Count switch
        {
            0 => Vector3.Zero,
            1 => keyFrames[0].Value,
            _ => Blend(next > 0 ? next : keyFrames.Count - 1, targetTime),
        };
    }

    public void ClearBefore(float time)
    {
        // Counting stops at the first time not older, so a position exactly at the limit stays.
        var old = 0;
        while (old < keyFrames.Count && keyFrames[old].Time < time) old++;
        keyFrames.RemoveRange(0, old);
    }

    private Vector3 Blend(int next, float time)
    {
        var (from, to) = (keyFrames[next - 1], keyFrames[next]);
        return Vector3.Lerp(from.Value, to.Value, Maths.InverseLerp(from.Time, to.Time, time));
    }
}
