namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>One tone of a struck object, which fades to a thousandth in the given time.</summary>
internal sealed class Resonance
{
    private readonly float m_Back1;
    private readonly float m_Back2;
    private readonly float m_Gain;
    private float m_Last1;
    private float m_Last2;

    public Resonance(float hertz, float seconds, float gain)
    {
        var radius = MathF.Exp(-6.9f / (seconds * Signal.Rate));
        var angle = MathF.Tau * hertz / Signal.Rate;
        m_Back1 = 2 * radius * MathF.Cos(angle);
        m_Back2 = -radius * radius;
        m_Gain = gain * MathF.Sin(angle);
    }

    public float Next(float blow)
    {
        var result = m_Gain * blow + m_Back1 * m_Last1 + m_Back2 * m_Last2;
        (m_Last2, m_Last1) = (m_Last1, result);
        return result;
    }

    public static float Ring(Resonance[] bank, float blow)
    {
        var sum = 0f;
        foreach (var resonance in bank) sum += resonance.Next(blow);
        return sum;
    }
}
