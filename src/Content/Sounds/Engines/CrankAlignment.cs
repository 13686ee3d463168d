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

    /// <summary>
    /// Over so many points its slopes are taken: the short one follows the crack of each firing, the long one its tone. The
    /// bare wave would let the lowest tone alone decide.
    /// </summary>
    private static readonly int[] m_Slopes = [16, 160];

    /// <summary>The loop, begun where its mean cycle fits the leader's best.</summary>
    public static Take Follow(Take leader, int leadersCycles, Take loop, int cycles)
    {
        float[] wanted = MeanCycle(leader, leadersCycles), own = MeanCycle(loop, cycles);
        var likeness = new double[Points];
        foreach (var slope in m_Slopes) AddLikeness(Slope(wanted, slope), Slope(own, slope), likeness);
        var best = Array.IndexOf(likeness, likeness.Max());
        return loop.Turn((int)((long)best * loop.Length / cycles / Points));
    }

    private static float[] MeanCycle(Take loop, int cycles)
    {
        var mean = new float[Points];
        for (var i = 0; i < cycles * Points; i++)
        {
            var at = (int)((long)i * loop.Length / cycles / Points);
            mean[i % Points] += loop.Left[at] + (loop.Right ?? loop.Left)[at];
        }

        return mean;
    }

    /// <summary>At the same strength for every cycle.</summary>
    private static float[] Slope(float[] cycle, int over)
    {
        float[] slope = [.. cycle.Select((value, i) => value - cycle[(i + Points - over) % Points])];
        var strength = MathF.Sqrt(slope.Sum(value => value * value));
        return [.. slope.Select(value => value / strength)];
    }

    /// <summary>Of both cycles, for each turn of the second.</summary>
    private static void AddLikeness(float[] wanted, float[] own, double[] likeness)
    {
        for (var turn = 0; turn < Points; turn++)
            for (var i = 0; i < Points; i++) likeness[turn] += wanted[i] * own[(i + turn) % Points];
    }
}
