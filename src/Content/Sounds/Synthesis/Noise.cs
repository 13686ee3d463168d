namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Noise that comes out the same for the same seed, which is what makes the seams of loops exact.</summary>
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

    /// <summary>Loses 3 dB an octave, as most noises of nature do.</summary>
    public float Pink()
    {
        var white = White();
        m_Slow = 0.99765f * m_Slow + white * 0.0990460f;
        m_Middle = 0.96300f * m_Middle + white * 0.2965164f;
        m_Fast = 0.57000f * m_Fast + white * 1.0526913f;
        return 0.25f * (m_Slow + m_Middle + m_Fast + white * 0.1848f);
    }

    /// <summary>Mostly small, seldom large, with a spread of 1.</summary>
    public float Bell() => (White() + White() + White()) * 0.577f;

    /// <summary>Seconds to the next of events that happen so often a second on average.</summary>
    public float Wait(float perSecond) => -MathF.Log(Unit() + 1e-9f) / perSecond;
}
