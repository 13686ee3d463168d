using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Sounds;

/// <summary>Sounds with a common volume. They can be lowered for a while so that something more important is heard.</summary>
public sealed class SoundGroup
{
    private static readonly Dictionary<string, SoundGroup> m_Groups = [];

    private float m_DuckTarget = 1;
    private int m_DuckSamples;

    static SoundGroup() => HostReset.Register(m_Groups.Clear);

    /// <summary>From 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    internal float Gain { get; private set; } = 1;

    public static SoundGroup Named(string name)
    {
        lock (m_Groups) return m_Groups.TryGetValue(name, out var known) ? known : m_Groups[name] = new SoundGroup();
    }

    /// <summary>Lowers the group by some decibels for a time, then fades it back in. The strongest request wins.</summary>
    public void Duck(float decibels, float seconds)
    {
        var target = MathF.Pow(10, -decibels / 20);
        if (m_DuckSamples > 0 && m_DuckTarget < target) return;
        m_DuckTarget = target;
        m_DuckSamples = (int)(seconds * Mixer.Rate);
    }

    internal static void Advance(int samples)
    {
        lock (m_Groups)
            foreach (var group in m_Groups.Values) group.AdvanceDucking(samples);
    }

    private void AdvanceDucking(int samples)
    {
        m_DuckSamples = Math.Max(0, m_DuckSamples - samples);
        var target = m_DuckSamples > 0 ? Volume * m_DuckTarget : Volume;
        // Time constants: down within about 20 ms, back within half a second.
        var seconds = target < Gain ? 0.02f : 0.5f;
        Gain += (target - Gain) * (1 - MathF.Exp(-samples / (seconds * Mixer.Rate)));
    }
}
