using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Sounds;

/// <summary>Sounds with a common volume. They can be lowered for a while so that something more important is heard.</summary>
public sealed class SoundGroup
{
    private static readonly Dictionary<string, SoundGroup> m_Groups = [];

    /// <summary>The share of the volume that more important sounds leave at the moment.</summary>
    private float m_Uncovered = 1;

    static SoundGroup() => HostReset.Register(m_Groups.Clear);

    /// <summary>From 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    internal float Gain { get; private set; } = 1;

    public static SoundGroup Named(string name)
    {
        lock (m_Groups) return m_Groups.TryGetValue(name, out var known) ? known : m_Groups[name] = new SoundGroup();
    }

    /// <summary>Lowers the group until the next <see cref="Advance"/>. Of several sounds that do, the strongest wins.</summary>
    internal void CoverBy(float decibels) => m_Uncovered = MathF.Min(m_Uncovered, MathF.Pow(10, -decibels / 20));

    internal static void Advance(int samples)
    {
        lock (m_Groups)
            foreach (var group in m_Groups.Values) group.Fade(samples);
    }

    private void Fade(int samples)
    {
        var target = Volume * m_Uncovered;
        m_Uncovered = 1;
        // Time constants: down within about 20 ms, back within half a second.
        var seconds = target < Gain ? 0.02f : 0.5f;
        Gain += (target - Gain) * (1 - MathF.Exp(-samples / (seconds * Mixer.Rate)));
    }
}
