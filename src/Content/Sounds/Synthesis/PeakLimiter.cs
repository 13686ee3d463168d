namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Lowers the gain before a peak arrives, so that nothing is clipped or bent.</summary>
internal static class PeakLimiter
{
    private const double ReleaseSeconds = 0.09;

    private static readonly int m_Ahead = Signal.Samples(0.003);

    public static void Limit(Take take, float ceiling)
    {
        if (Needs(take, ceiling) is not { } needs) return;
        var wanted = LowestAhead(needs, take.Length);
        var release = MathF.Exp(-1 / (float)(ReleaseSeconds * Signal.Rate));
        // Start with the reduced gain, for a peak on the first sample.
        var gain = wanted[0];
        var recent = new float[m_Ahead];
        Array.Fill(recent, gain);
        var sum = m_Ahead * (double)gain;
        var at = 0;
        // A loop is processed twice, since its start follows its end.
        for (var pass = take.Loops ? 0 : 1; pass < 2; pass++)
        {
            for (var i = 0; i < take.Length; i++)
            {
                gain = Math.Min(wanted[i], 1 - (1 - gain) * release);
                sum += gain - recent[at];
                recent[at] = gain;
                if (++at == m_Ahead) at = 0;
                if (pass == 0) continue;
                var smooth = (float)(sum / m_Ahead);
                take.Left[i] *= smooth;
                if (take.Right != null) take.Right[i] *= smooth;
            }
        }
    }

    /// <summary>The gain that each sample needs; null when all are low enough.</summary>
    private static float[]? Needs(Take take, float ceiling)
    {
        var needs = new float[take.Length + m_Ahead];
        Array.Fill(needs, 1f);
        var any = false;
        foreach (var channel in take.Channels)
        {
            for (var i = 0; i < channel.Length; i++)
            {
                var peak = MathF.Abs(channel[i]);
                if (peak <= ceiling) continue;
                needs[i] = MathF.Min(needs[i], ceiling / peak);
                any = true;
            }
        }

        if (take.Loops) Array.Copy(needs, 0, needs, take.Length, Math.Min(m_Ahead, take.Length));
        return any ? needs : null;
    }

    /// <summary>The smallest value within the next few milliseconds of each sample.</summary>
    private static float[] LowestAhead(float[] needs, int length)
    {
        var lowest = new float[length];
        var queue = new int[needs.Length];
        int first = 0, count = 0;
        for (var i = 0; i < needs.Length; i++)
        {
            while (count > first && needs[queue[count - 1]] >= needs[i]) count--;
            queue[count++] = i;
            while (queue[first] <= i - m_Ahead) first++;
            var start = i - m_Ahead + 1;
            if (start >= 0 && start < length) lowest[start] = needs[queue[first]];
        }

        return lowest;
    }
}
