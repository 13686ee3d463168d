using Duneshift.Engine.Sounds;

namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>A sound in the making.</summary>
internal sealed class Take(float[] left, float[]? right = null)
{
    public float[] Left { get; } = left;

    /// <summary>Null if both sides are the same.</summary>
    public float[]? Right { get; } = right;

    public int Length => Left.Length;

    public bool Loops { get; init; }

    public IEnumerable<float[]> Channels => Right == null ? [Left] : [Left, Right];

    /// <summary>A sound with one side, made sample by sample; the function gets the index and the time in seconds.</summary>
    public static Take Mono(double seconds, Func<int, float, float> sample)
    {
        var samples = new float[Signal.Samples(seconds)];
        for (var i = 0; i < samples.Length; i++) samples[i] = sample(i, i / (float)Signal.Rate);
        return new Take(samples);
    }

    /// <summary>
    /// Fills both sides twice with the same noise and keeps the second pass. The filters then begin and end in the same state, so
    /// the loop has no seam.
    /// </summary>
    public static Take Loop(double seconds, Func<int, Action<float[], float[]>> prepare)
    {
        var length = Signal.Samples(seconds);
        float[] left = new float[length], right = new float[length];
        var fill = prepare(length);
        fill(left, right);
        fill(left, right);
        return new Take(left, right) { Loops = true };
    }

    public Take Scale(float gain)
    {
        foreach (var channel in Channels)
            for (var i = 0; i < channel.Length; i++) channel[i] *= gain;
        return this;
    }

    /// <summary>Balances both sides to the same strength.</summary>
    public Take Center()
    {
        if (Right == null) return this;
        var (left, right) = (Energy(Left), Energy(Right));
        if (left == 0 || right == 0) return this;
        var gain = (float)Math.Pow(left / right, 0.25);
        for (var i = 0; i < Length; i++) (Left[i], Right[i]) = (Left[i] / gain, Right[i] * gain);
        return this;

        static double Energy(float[] channel) => channel.Sum(sample => (double)sample * sample);
    }

    /// <summary>Shifts a loop's start by a number of samples; the part before it moves to the end.</summary>
    public Take Turn(int samples)
    {
        return new Take(Turned(Left), Right == null ? null : Turned(Right)) { Loops = Loops };

        float[] Turned(float[] channel) => [.. channel[samples..], .. channel[..samples]];
    }

    /// <summary>Fades both ends briefly, to avoid clicks.</summary>
    public Take Edges(double inMilliseconds, double outMilliseconds)
    {
        int rise = Signal.Samples(inMilliseconds / 1000), fall = Signal.Samples(outMilliseconds / 1000);
        foreach (var channel in Channels)
        {
            for (var i = 0; i < rise; i++) channel[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / rise);
            for (var i = 0; i < fall; i++) channel[channel.Length - 1 - i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / fall);
        }

        return this;
    }

    /// <summary>Mixes in another take at a time; the part past the end is cut.</summary>
    public Take Add(Take other, double seconds, float gain = 1)
    {
        var start = Signal.Samples(seconds);
        for (var i = 0; i < other.Length && start + i < Length; i++)
        {
            Left[start + i] += gain * other.Left[i];
            if (Right != null) Right[start + i] += gain * (other.Right ?? other.Left)[i];
        }

        return this;
    }

    public static Take Silence(double seconds)
    {
        var length = Signal.Samples(seconds);
        return new Take(new float[length], new float[length]);
    }

    public Sound Finish(string name) => Sound.FromSamples(name, Left, Right);
}
