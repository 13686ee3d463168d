namespace Duneshift.Engine.Sounds;

/// <summary>A sound that is being played. The game sets its source's volume and pitch; the mixer follows smoothly.</summary>
internal sealed class Voice(SoundSource source, Sound? sound, ISoundGenerator? generator, float skip)
{
    /// <summary>In seconds.</summary>
    public const float ShortestFade = 0.03f;

    /// <summary>
    /// Samples during which it lowers another group. Measuring a long piece takes a while, so that is done only where it matters.
    /// </summary>
    private readonly float m_CoveringLength = source.Covers.Length > 0 && sound != null ? sound.LoudSeconds * Mixer.Rate : 0;

    private double m_Position = skip * Mixer.Rate;
    private float m_Left = -1;
    private float m_Right = -1;
    private float m_Step = -1;

    /// <summary>Whether it belongs to a scene that isn't visible yet.</summary>
    private bool m_AwaitsPicture = Mixer.AwaitsPicture;

    /// <summary>
    /// Fades the voice in and out, 0 to 1: starting or stopping in the middle of a wave would click. Loops and generated sounds have
    /// no beginning, so they always start in the middle of one.
    /// </summary>
    private float m_Presence = skip > 0 || source.Rise > 0 || source.Loops || generator != null ? 0 : 1;

    public SoundSource Source { get; } = source;

    public bool Loops { get; init; }

    /// <summary>Multiplied with the volume of the source.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Multiplied with the pitch of the source.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>Samples until the sound starts.</summary>
    public int Delay { get; set; }

    /// <summary>True after a stop, while the sound fades out.</summary>
    public bool IsLeaving { get; private set; }

    public bool Ended { get; private set; }

    public void Leave() => IsLeaving = true;

    /// <summary>Lowers the group that this sound covers, until only its echo is left.</summary>
    public void Cover()
    {
        if (m_Position < m_CoveringLength && Delay <= 0 && !IsLeaving) SoundGroup.Named(Source.Covers).CoverBy(Source.CoversBy);
    }

    /// <summary>Adds this voice to the mixer's block.</summary>
    public void Mix(Span<float> left, Span<float> right, Span<float> scratch)
    {
        m_AwaitsPicture &= Mixer.AwaitsPicture;
        var isWanted = !m_AwaitsPicture && (IsLeaving ? Mixer.AwaitsPicture && Source.IgnoresPause : !Source.IsHeld);
        if (!isWanted && (m_Presence == 0 || m_Left < 0))
        {
            Ended |= IsLeaving;
            return;
        }

        var start = Math.Min(Delay, left.Length);
        Delay -= start;
        if (start == left.Length) return;
        left = left[start..];
        right = right[start..];

        if (m_Left < 0 && m_Presence == 0) (m_Left, m_Right) = (0, 0);
        m_Presence = Maths.Clamp01(m_Presence + Change(isWanted) * left.Length / Mixer.Rate);
        var (toLeft, toRight) = Source.Gains;
        toLeft *= Volume * m_Presence;
        toRight *= Volume * m_Presence;
        // A sound starts at its full volume; only later changes are smoothed.
        if (m_Left < 0) (m_Left, m_Right) = (toLeft, toRight);
        if (sound != null && m_Left + m_Right + toLeft + toRight == 0)
        {
            Skip(left.Length);
            return;
        }

        var leftSlope = (toLeft - m_Left) / left.Length;
        var rightSlope = (toRight - m_Right) / left.Length;
        if (generator != null) MixGenerated(left, right, scratch, leftSlope, rightSlope);
        else if (sound!.Length == 0) Ended = true;
        else MixSamples(left, right, leftSlope, rightSlope);
        (m_Left, m_Right) = (toLeft, toRight);
    }

    /// <summary>Advances the sound without playing it.</summary>
    public void Skip(int samples)
    {
        var waited = Math.Min(Delay, samples);
        Delay -= waited;
        if (sound == null) return;
        m_Position += (samples - waited) * Source.Pitch * Pitch;
        Wrap();
    }

    /// <summary>How fast the fade changes, per second.</summary>
    private float Change(bool isWanted) => isWanted
        ? 1 / MathF.Max(Source.Rise, ShortestFade)
        : -1 / (IsLeaving ? MathF.Max(Source.Fade, ShortestFade) : ShortestFade);

    private void MixGenerated(Span<float> left, Span<float> right, Span<float> scratch, float leftSlope, float rightSlope)
    {
        var ownLeft = scratch[..left.Length];
        var ownRight = scratch.Slice(scratch.Length / 2, left.Length);
        generator!.Generate(ownLeft, ownRight);
        for (var i = 0; i < left.Length; i++)
        {
            left[i] += ownLeft[i] * (m_Left + leftSlope * i);
            right[i] += ownRight[i] * (m_Right + rightSlope * i);
        }
    }

    private void MixSamples(Span<float> left, Span<float> right, float leftSlope, float rightSlope)
    {
        var pitch = Source.Pitch * Pitch;
        if (m_Step < 0) m_Step = pitch;
        var pitchSlope = (pitch - m_Step) / left.Length;
        var stereo = sound!.Channels == 2;
        for (var i = 0; i < left.Length; i++)
        {
            var sample = Read(0);
            left[i] += sample * (m_Left + leftSlope * i);
            right[i] += (stereo ? Read(1) : sample) * (m_Right + rightSlope * i);
            m_Position += m_Step + pitchSlope * i;
            if (m_Position >= sound.Length)
            {
                Wrap();
                if (Ended) break;
            }
        }

        m_Step = pitch;
    }

    private void Wrap()
    {
        if (m_Position < sound!.Length) return;
        if (Loops && sound.Length > 0) m_Position %= sound.Length;
        else Ended = true;
    }

    /// <summary>Cubic interpolation between the samples, so that pitched sounds don't hiss.</summary>
    private float Read(int channel)
    {
        var index = (int)m_Position;
        var share = (float)(m_Position - index);
        float before = At(index - 1, channel), from = At(index, channel), to = At(index + 1, channel), after = At(index + 2, channel);
        var bend = before - 2.5f * from + 2 * to - 0.5f * after;
        var twist = 0.5f * (after - before) + 1.5f * (from - to);
        return (((twist * share + bend) * share + 0.5f * (to - before)) * share + from) * (1f / short.MaxValue);
    }

    private float At(int index, int channel)
    {
        var length = sound!.Length;
        if ((uint)index >= (uint)length)
        {
            if (!Loops) return 0;
            index = (index + length) % length;
        }

        return sound.Samples[index * sound.Channels + channel];
    }
}
