namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Measures the perceived loudness of a sound in LUFS, the unit of broadcasting, and adjusts it.</summary>
internal static class Loudness
{
    private const double Silence = -70;

    /// <summary>For long sounds, the mean without pauses; for short ones, the loudest 0.4 s.</summary>
    public static double Of(Take take)
    {
        if (take.Length < Signal.Rate * 3) return Loudest(take);
        var heard = Blocks(take).Where(level => level > Silence).ToList();
        if (heard.Count == 0) return -99;
        var gate = Mean(heard) - 10;
        return Mean(heard.Where(level => level > gate));
    }

    /// <summary>The loudness of the loudest 0.4 s.</summary>
    public static double Loudest(Take take) => Blocks(take).Max();

    /// <summary>Brings a sound to a loudness while its peaks stay below the ceiling.</summary>
    public static Take Bring(this Take take, double lufs, double peakDecibels = -1.5)
    {
        // Limiting reduces the loudness, which another round compensates.
        for (var round = 0; round < 3; round++)
        {
            take.Scale(Signal.Gain(lufs - Of(take)));
            PeakLimiter.Limit(take, Signal.Gain(peakDecibels));
            if (Math.Abs(Of(take) - lufs) < 0.3) break;
        }

        return take;
    }

    private static double Mean(IEnumerable<double> levels) => 10 * Math.Log10(levels.Average(level => Math.Pow(10, level / 10)));

    private static List<double> Blocks(Take take)
    {
        var block = Signal.Samples(0.4);
        var length = Math.Max(take.Length, block);
        var energy = new double[length + 1];
        foreach (var channel in take.Channels)
        {
            // The standard filters for loudness: they raise the treble, as the head does, and remove low frequencies.
            var head = new Filter(1.53512485958697, -2.69169618940638, 1.19839281085285, 1, -1.69065929318241, 0.73248077421585);
            var low = new Filter(1, -2, 1, 1, -1.99004745483398, 0.99007225036621);
            var sum = 0.0;
            for (var i = 0; i < length; i++)
            {
                var sample = low.Next(head.Next(i < channel.Length ? channel[i] : 0));
                sum += (double)sample * sample;
                energy[i + 1] += sum;
            }
        }

        // A sound with one side comes out of both speakers.
        var sides = take.Right == null ? 2 : 1;
        var levels = new List<double>();
        for (var i = 0; i + block <= length; i += block / 4)
            levels.Add(-0.691 + 10 * Math.Log10(sides * (energy[i + block] - energy[i]) / block + 1e-12));
        return levels;
    }
}
