using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>
/// Turns an engine's loops until their firings meet. The way through the pipe takes another part of a turn at each speed, so
/// that loops which merely share a crank angle cancel each other's tones while they are faded.
/// </summary>
internal static class CrankAlignment
{
    /// <summary>Points at which an engine cycle is compared.</summary>
    private const int Points = 2048;

    /// <summary>Over so many points its slope is taken: the bare wave would let the lowest tone alone decide.</summary>
    private const int Slope = 4;

    /// <summary>The loop, begun where its mean cycle fits the leader's best.</summary>
    public static Take Follow(Take leader, int leadersCycles, Take loop, int cycles)
    {
        float[] wanted = MeanSlope(leader, leadersCycles), own = MeanSlope(loop, cycles);
        var (best, most) = (0, double.MinValue);
        for (var turn = 0; turn < Points; turn++)
        {
            var likeness = 0.0;
            for (var i = 0; i < Points; i++) likeness += wanted[i] * own[(i + turn) % Points];
            if (likeness > most) (best, most) = (turn, likeness);
        }

        return loop.Turn((int)((long)best * loop.Length / cycles / Points));
    }

    private static float[] MeanSlope(Take loop, int cycles)
    {
        var mean = new float[Points];
        for (var i = 0; i < cycles * Points; i++)
        {
            var at = (int)((long)i * loop.Length / cycles / Points);
            mean[i % Points] += loop.Left[at] + (loop.Right ?? loop.Left)[at];
        }

        return [.. mean.Select((value, i) => value - mean[(i + Points - Slope) % Points])];
    }
}
