namespace Duneshift.Engine.Sounds;

/// <summary>Recorded samples at <see cref="Mixer.Rate"/>, kept at the level at which they belong into the mix.</summary>
public sealed class Sound
{
    /// <param name="samples">16 bits each; of stereo sounds left and right in turn.</param>
    public Sound(string name, short[] samples, int channels)
    {
        if (channels is not (1 or 2)) throw new ArgumentException("A sound has one or two channels.", nameof(channels));
        (Name, Samples, Channels) = (name, samples, channels);
    }

    public string Name { get; }

    public short[] Samples { get; }

    public int Channels { get; }

    /// <summary>Number of samples a channel.</summary>
    public int Length => Samples.Length / Channels;

    public float Seconds => (float)Length / Mixer.Rate;

    /// <summary>Takes samples between -1 and 1; stereo when there is a right side.</summary>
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

    private static short ToShort(float sample) => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
