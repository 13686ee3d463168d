namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>A filter whose frequency may move with every sample.</summary>
internal sealed class MovingFilter
{
    private float m_Memory1;
    private float m_Memory2;
    private float m_Slope;
    private float m_Tuned;

    public float Low(float sample, float hertz, float sharpness) => Next(sample, hertz, sharpness).Low;

    public float Band(float sample, float hertz, float sharpness) => Next(sample, hertz, sharpness).Band;

    private (float Low, float Band) Next(float sample, float hertz, float sharpness)
    {
        // The tangent is the slowest part, and a change below half a percent can't be heard.
        if (MathF.Abs(hertz - m_Tuned) > 0.004f * m_Tuned)
        {
            m_Tuned = hertz;
            m_Slope = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, 20000) / Signal.Rate);
        }

        var damping = 1 / sharpness;
        var band = (m_Memory1 + m_Slope * (sample - m_Memory2)) / (1 + m_Slope * (m_Slope + damping));
        var low = m_Memory2 + m_Slope * band;
        m_Memory1 = 2 * band - m_Memory1;
        m_Memory2 = 2 * low - m_Memory2;
        return (low, band * damping);
    }
}
