/*
 * A ring buffer that overwrites its oldest sample and reads back at fractional distances.
 */
namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Stores the last samples, for pipes and echoes.</summary>
internal sealed class DelayLine(int length)
{
    private readonly float[] m_Samples = new float[length];
    private int m_At;

    public void Write(float sample)
    {
        m_Samples[m_At] = sample;
        if (++m_At == m_Samples.Length) m_At = 0;
    }

    public float Read(float samplesAgo)
    {
        // m_At is the next slot to write, so 1 means the newest sample; 2.25 blends three quarters
        // of the second-newest with a quarter of the third.
        var place = m_At - samplesAgo;
        while (place < 0) place += m_Samples.Length;
        var index = (int)place;
        var share = place - index;
        return m_Samples[index % m_Samples.Length] * (1 - share) + m_Samples[(index + 1) % m_Samples.Length] * share;
    }
}
