namespace Duneshift.Engine.Sounds;

/// <summary>
/// Keeps the sum of all voices below full scale. It delays the sound by a block, so that it can lower the gain before a peak.
/// </summary>
internal sealed class Limiter(int blockLength)
{
    private const float Ceiling = 0.86f;

    /// <summary>How far the gain may rise per block: from silence to full in about 0.3 s.</summary>
    private const float Recovery = 0.016f;

    private readonly float[] m_Left = new float[blockLength];
    private readonly float[] m_Right = new float[blockLength];
    private float m_WaitingNeeds = 1;
    private float m_Gain = 1;

    /// <summary>Replaces the block with the limited previous one.</summary>
    public void Pass(Span<float> left, Span<float> right)
    {
        var peak = 0f;
        for (var i = 0; i < blockLength; i++) peak = Math.Max(peak, Math.Max(MathF.Abs(left[i]), MathF.Abs(right[i])));
        var needs = peak > Ceiling ? Ceiling / peak : 1;
        var end = Math.Min(Math.Min(m_WaitingNeeds, needs), m_Gain + Recovery);
        var slope = (end - m_Gain) / blockLength;
        for (var i = 0; i < blockLength; i++)
        {
            var gain = m_Gain + slope * i;
            (left[i], m_Left[i]) = (m_Left[i] * gain, left[i]);
            (right[i], m_Right[i]) = (m_Right[i] * gain, right[i]);
        }

        m_WaitingNeeds = needs;
        m_Gain = end;
    }
}
