namespace Duneshift.Engine.Sounds;

/// <summary>Recorded samples at <see cref="Mixer.Rate"/>, at the right volume for the mix.</summary>
public sealed class Sound
{
    private const int EchoBlock = Mixer.Rate / 50;

    /// <summary>What is quieter than this share of the loudest moment's energy counts as echo.</summary>
    private const double EchoShare = 0.04;

    private float? m_LoudSeconds;

    /// <param name="samples">16-bit samples; for stereo, left and right alternating.</param>
    public Sound(string name, short[] samples, int channels)
    {
        if (channels is not (1 or 2)) throw new ArgumentException("A sound has one or two channels.", nameof(channels));
        (Name, Samples, Channels) = (name, samples, channels);
    }

    public string Name { get; }

    public short[] Samples { get; }

    public int Channels { get; }

    /// <summary>Samples per channel.</summary>
    public int Length => Samples.Length / Channels;

    public float Seconds => (float)Length / Mixer.Rate;

    /// <summary>Seconds until only the echo is left.</summary>
    public float LoudSeconds => m_LoudSeconds ??= FindEcho();

    /// <summary>Converts samples from -1 to 1. Mono if there is no right channel.</summary>
    public static Sound FromSamples(string name, float[] left, float[]? right = null)
    {
        var channels = right == null ? 1 : 2;
        var samples = new short[left.Length * channels];
        for (var i = 0; i < left.Length; i++)
        {
            samples[i * channels] = ToShort(left[i]);
            if (right != null) samples[i * 2 + 1] = ToShort(right[i]);
        }

        return new Sound(name, samples, channels);
    }

    private float FindEcho()
    {
        var step = EchoBlock * Channels;
        var energies = new double[(Samples.Length + step - 1) / step];
        for (var i = 0; i < Samples.Length; i++) energies[i / step] += (double)Samples[i] * Samples[i];
        var strongest = energies.DefaultIfEmpty().Max();
        return (float)(Array.FindLastIndex(energies, energy => energy > EchoShare * strongest) + 1) * EchoBlock / Mixer.Rate;
    }

    private static short ToShort(float sample) => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
