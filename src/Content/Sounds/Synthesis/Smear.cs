namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Spreads a click over about ten milliseconds, as a small hard room does, without changing its spectrum.</summary>
internal sealed class Smear(int first, int second, float gain)
{
    private readonly float[] m_First = new float[first];
    private readonly float[] m_Second = new float[second];
    private int m_FirstAt;
    private int m_SecondAt;

    public float Next(float sample) => Pass(m_Second, ref m_SecondAt, Pass(m_First, ref m_FirstAt, sample));

    private float Pass(float[] memory, ref int at, float sample)
    {
        var inner = sample - gain * memory[at];
        var result = memory[at] + gain * inner;
        memory[at] = inner;
        if (++at == memory.Length) at = 0;
        return result;
    }
}
