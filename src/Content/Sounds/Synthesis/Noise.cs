namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Random numbers and noise. The same seed gives the same noise, which makes seamless loops possible.</summary>
internal sealed class Noise(uint seed)
{
    private uint m_State = seed * 2654435761u + 12345u;
    private float m_Slow;
    private float m_Middle;
    private float m_Fast;

    public float White()
    {
        m_State ^= m_State << 13;
        m_State ^= m_State >> 17;
        m_State ^= m_State << 5;
        return (int)m_State / 2147483648f;
    }

    /// <summary>From 0 to 1.</summary>
    public float Unit() => White() * 0.5f + 0.5f;

    /// <summary>Noise that falls by 3 dB per octave, like most natural noises.</summary>
    public float Pink()
    {
        var white = White();
        m_Slow = 0.99765f * m_Slow + white * 0.0990460f;
        m_Middle = 0.96300f * m_Middle + white * 0.2965164f;
        m_Fast = 0.57000f * m_Fast + white * 1.0526913f;
        return 0.25f * (m_Slow + m_Middle + m_Fast + white * 0.1848f);
    }

    /// <summary>An approximately normal distribution with a standard deviation of 1.</summary>
    public float Bell() => (White() + White() + White()) * 0.577f;

    /// <summary>Random seconds until the next event, given how many happen per second on average.</summary>
    public float Wait(float perSecond) => -MathF.Log(Unit() + 1e-9f) / perSecond;
}
