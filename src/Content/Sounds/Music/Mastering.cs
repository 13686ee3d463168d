using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>The last processing of a piece: stereo width, balance of the octaves, loudness.</summary>
internal static class Mastering
{
    /// <summary>Typical levels of the octaves from 63 Hz to 16 kHz in popular mixes.</summary>
    public static readonly double[] Bright = [-1, 0, -2, -4, -6, -8.5, -11.5, -16, -26];

    public static readonly double[] Warm = [-1.5, 0, -1.5, -3.5, -6, -9.5, -13.5, -18.5, -29];

    public static Take Master(this Take take, double lufs, double[]? balance = null)
    {
        Widen(take, 1.45f);
        if (balance != null) Balance(take, balance);
        take.Bring(-13, -0.5);
        // Soft saturation, like that of tape, for the peaks that the limiter left.
        foreach (var channel in take.Channels)
            for (var i = 0; i < channel.Length; i++) channel[i] = MathF.Tanh(channel[i] * 0.95f);
        return take.Bring(lufs, -2);
    }

    /// <summary>More difference between the sides, but the bass stays in the middle.</summary>
    private static void Widen(Take take, float amount)
    {
        var high = Filter.High(250, 0.6);
        for (var pass = take.Loops ? 0 : 1; pass < 2; pass++)
        {
            for (var i = 0; i < take.Length; i++)
            {
                var side = high.Next(0.5f * (take.Left[i] - take.Right![i]));
                if (pass == 0) continue;
                var middle = 0.5f * (take.Left[i] + take.Right[i]);
                take.Left[i] = middle + side * amount;
                take.Right[i] = middle - side * amount;
            }
        }
    }

    /// <summary>Brings each octave closer to the target curve, by at most 6 dB.</summary>
    private static void Balance(Take take, double[] curve)
    {
        var have = Spectrum.Octaves(take);
        var offset = Enumerable.Range(1, 5).Average(k => have[k] - curve[k]);
        var gains = have.Select((level, k) => Math.Clamp(0.75 * (curve[k] + offset - level), -6, 6)).ToArray();
        foreach (var channel in take.Channels)
        {
            var filters = gains.Select((gain, k) => k == 8 ? Filter.HighShelf(12000, gain) : Filter.Peak(62.5 * (1 << k), 1.0, gain)).ToArray();
            var source = (float[])channel.Clone();
            for (var pass = take.Loops ? 0 : 1; pass < 2; pass++)
            {
                for (var i = 0; i < channel.Length; i++)
                {
                    var sample = source[i];
                    foreach (var filter in filters) sample = filter.Next(sample);
                    channel[i] = sample;
                }
            }
        }
    }
}
