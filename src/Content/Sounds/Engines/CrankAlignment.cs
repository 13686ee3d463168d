using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>
/// Aligns the firings of an engine's loops. The delay in the exhaust pipe depends on the speed, so loops that only share a crank
/// angle would cancel each other's tones when they are cross-faded.
/// </summary>
internal static class CrankAlignment
{
    /// <summary>Points at which an engine cycle is compared.</summary>
    private const int Points = 2048;

    /// <summary>
    /// The distances in points over which slopes are compared: the short one for the crack of each firing, the long one for its
    /// tone. Comparing the wave itself would only match the lowest tone.
    /// </summary>
    private static readonly int[] m_Slopes = [16, 160];

    /// <summary>The loop, shifted to where its mean cycle matches the leader's best.</summary>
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

    /// <summary>The slope of a cycle, normalised.</summary>
    private static float[] Slope(float[] cycle, int over)
    {
        float[] slope = [.. cycle.Select((value, i) => value - cycle[(i + Points - over) % Points])];
        var strength = MathF.Sqrt(slope.Sum(value => value * value));
        return [.. slope.Select(value => value / strength)];
    }

    /// <summary>Adds the correlation of both cycles for each shift of the second.</summary>
    private static void AddLikeness(float[] wanted, float[] own, double[] likeness)
    {
        for (var turn = 0; turn < Points; turn++)
            for (var i = 0; i < Points; i++) likeness[turn] += wanted[i] * own[(i + turn) % Points];
    }
}
