using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Sounds;

/// <summary>
/// Mixes all voices, for the sound card or into a recording. Without either, the voices still advance in time, so that the game
/// behaves the same on a machine without sound.
/// </summary>
public static class Mixer
{
    public const int Rate = 48000;

    private const int BlockLength = 240;
    private const int MostVoices = 64;
    private const int SamplesPerFrame = (int)(Rate * Clock.FrameLength);

    /// <summary>Seconds in which the sound fades out when the window is minimised.</summary>
    private const float SecondsToFadeOut = 0.3f;

    private static readonly Lock m_Lock = new();
    private static readonly List<Voice> m_Voices = new(MostVoices);
    private static readonly Dictionary<SoundSource, Voice> m_Main = [];
    private static readonly float[] m_Left = new float[BlockLength];
    private static readonly float[] m_Right = new float[BlockLength];
    private static readonly float[] m_Scratch = new float[BlockLength * 2];
    private static Limiter m_Limiter = new(BlockLength);
    private static Echo m_Echo = new();
    private static int m_Ready;
    private static float m_Presence = 1;
    private static List<float>? m_Recording;

    static Mixer() => HostReset.Register(() =>
    {
        lock (m_Lock)
        {
            m_Voices.Clear();
            m_Main.Clear();
            m_Limiter = new Limiter(BlockLength);
            m_Echo = new Echo();
            (m_Ready, m_Presence) = (0, 1);
            m_Recording = null;
        }

        Volume = 1;
        Echo = 0;
        Paused = IsAway = AwaitsPicture = false;
    });

    public static float Volume { get; set; } = 1;

    /// <summary>Pauses all sounds except those that ignore it.</summary>
    public static bool Paused { get; set; }

    /// <summary>How strongly the surroundings echo: 0 in the open, 1 in a tunnel. Menus and music don't.</summary>
    public static float Echo { get; set; }

    /// <summary>True while the window is minimised: then everything is silent.</summary>
    internal static bool IsAway { get; set; }

    /// <summary>
    /// True while a new scene is loaded but not visible yet. Its sounds wait for its picture, and the last scene's music plays on
    /// until then.
    /// </summary>
    internal static bool AwaitsPicture { get; set; }

    /// <summary>True while a sound card requests the samples.</summary>
    internal static bool HasDevice { get; set; }

    private static bool IsHeard => HasDevice || m_Recording != null;

    /// <summary>Starts a recording: every frame appends its samples to the list, left and right alternating.</summary>
    public static List<float> Record()
    {
        lock (m_Lock) return m_Recording = [];
    }

    /// <summary>Fills the buffer with left and right samples, alternating.</summary>
    internal static void Render(Span<float> buffer)
    {
        lock (m_Lock)
        {
            for (var i = 0; i + 1 < buffer.Length; i += 2)
            {
                if (m_Ready == 0) RenderBlock();
                var at = BlockLength - m_Ready--;
                buffer[i] = m_Left[at];
                buffer[i + 1] = m_Right[at];
            }
        }
    }

    /// <summary>Updates the volume and direction of all sources. Without a sound card it also advances the voices.</summary>
    internal static void EndFrame()
    {
        lock (m_Lock)
        {
            foreach (var voice in m_Voices)
                if (!voice.IsLeaving) voice.Source.Place();
            if (HasDevice) return;
            if (m_Recording == null) Skip();
        }

        if (m_Recording is not { } recording) return;
        Span<float> frame = stackalloc float[SamplesPerFrame * 2];
        Render(frame);
        recording.AddRange(frame);
    }

    internal static void Start(Voice voice, bool isMain)
    {
        lock (m_Lock)
        {
            // If too many sounds play at once, drop the oldest one that doesn't loop.
            if (m_Voices.Count >= MostVoices && m_Voices.FindIndex(other => !other.Loops) is >= 0 and var oldest)
                m_Voices.RemoveAt(oldest);
            m_Voices.Add(voice);
            if (isMain) m_Main[voice.Source] = voice;
        }
    }

    internal static void Stop(SoundSource source, bool onlyMain)
    {
        lock (m_Lock)
        {
            m_Main.Remove(source, out var main);
            for (var i = m_Voices.Count - 1; i >= 0; i--)
            {
                if (onlyMain ? m_Voices[i] != main : m_Voices[i].Source != source) continue;
                if (IsHeard) m_Voices[i].Leave();
                else m_Voices.RemoveAt(i);
            }
        }
    }

    internal static bool IsPlaying(SoundSource source)
    {
        lock (m_Lock)
        {
            foreach (var voice in m_Voices)
                if (voice.Source == source && !voice.IsLeaving) return true;
            return false;
        }
    }

    private static void RenderBlock()
    {
        Array.Clear(m_Left);
        Array.Clear(m_Right);
        FadeGroups(BlockLength);
        MixVoices(ofMenus: false);
        m_Echo.Add(m_Left, m_Right, Echo);
        MixVoices(ofMenus: true);
        RemoveEnded();
        var presence = Maths.MoveTowards(m_Presence, IsAway ? 0 : 1, BlockLength / (SecondsToFadeOut * Rate));
        for (var i = 0; i < BlockLength; i++)
        {
            var gain = Volume * Maths.Lerp(m_Presence, presence, (float)i / BlockLength);
            m_Left[i] *= gain;
            m_Right[i] *= gain;
        }

        m_Presence = presence;

        m_Limiter.Pass(m_Left, m_Right);
        m_Ready = BlockLength;
    }

    private static void FadeGroups(int samples)
    {
        foreach (var voice in m_Voices) voice.Cover();
        SoundGroup.Advance(samples);
    }

    private static void MixVoices(bool ofMenus)
    {
        foreach (var voice in m_Voices)
            if (voice.Source.IgnoresPause == ofMenus) voice.Mix(m_Left, m_Right, m_Scratch);
    }

    private static void Skip()
    {
        FadeGroups(SamplesPerFrame);
        foreach (var voice in m_Voices)
            if (!voice.Source.IsHeld) voice.Skip(SamplesPerFrame);
        RemoveEnded();
    }

    private static void RemoveEnded()
    {
        for (var i = m_Voices.Count - 1; i >= 0; i--)
        {
            if (!m_Voices[i].Ended) continue;
            var source = m_Voices[i].Source;
            if (m_Main.GetValueOrDefault(source) == m_Voices[i]) m_Main.Remove(source);
            m_Voices.RemoveAt(i);
        }
    }
}
