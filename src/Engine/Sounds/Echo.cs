namespace Duneshift.Engine.Sounds;

/// <summary>
/// The echo between hard walls: four delays that feed each other, so that each reflection is denser and duller than the last.
/// </summary>
internal sealed class Echo
{
    /// <summary>The share of the sound that a wall throws back. It dies away within about a second.</summary>
    private const float Reflected = 0.76f;

    /// <summary>The share of the treble that each reflection loses.</summary>
    private const float Dulled = 0.35f;

    private const float Volume = 0.42f;
    private const float SecondsToTurn = 0.25f;

    /// <summary>Below this the tail is cut off, since nobody hears it and tiny numbers are slow to calculate.</summary>
    private const float Silence = 1e-5f;

    /// <summary>In samples. Without common factors, so that no tone rings.</summary>
    private readonly float[][] m_Lines = [new float[1423], new float[1759], new float[2083], new float[2477]];
    private readonly int[] m_Places = new int[4];
    private readonly float[] m_Dull = new float[4];
    private float m_Strength;

    /// <summary>Samples since anything came in or out. After the longest delay, nothing is left that could come back.</summary>
    private int m_Quiet = int.MaxValue;

    /// <summary>Adds the echo of a block to it.</summary>
    /// <param name="strength">0 in the open, 1 in a tunnel.</param>
    public void Add(Span<float> left, Span<float> right, float strength)
    {
        if (strength == 0 && m_Quiet == int.MaxValue) return;
        var end = Maths.MoveTowards(m_Strength, strength, left.Length / (SecondsToTurn * Mixer.Rate));
        var slope = (end - m_Strength) / left.Length;
        var peak = 0f;
        Span<float> heard = stackalloc float[4];
        for (var i = 0; i < left.Length; i++)
        {
            var sum = 0f;
            for (var line = 0; line < 4; line++)
            {
                heard[line] = m_Dull[line] += (m_Lines[line][m_Places[line]] - m_Dull[line]) * (1 - Dulled);
                sum += heard[line];
            }

            // The strength acts on what enters the tunnel, so that the tail still sounds after its end.
            var enters = m_Strength + slope * i;
            peak = MathF.Max(peak, MathF.Abs(sum) + (MathF.Abs(left[i]) + MathF.Abs(right[i])) * enters);
            for (var line = 0; line < 4; line++)
            {
                m_Lines[line][m_Places[line]] = (line % 2 == 0 ? left[i] : right[i]) * enters + (sum / 2 - heard[line]) * Reflected;
                if (++m_Places[line] == m_Lines[line].Length) m_Places[line] = 0;
            }

            left[i] += (heard[0] - heard[3]) * Volume;
            right[i] += (heard[1] - heard[2]) * Volume;
        }

        m_Strength = end;
        m_Quiet = peak < Silence ? Math.Min(m_Quiet, m_Lines[^1].Length) + left.Length : 0;
        if (m_Quiet <= m_Lines[^1].Length) return;
        m_Quiet = int.MaxValue;
        foreach (var line in m_Lines) Array.Clear(line);
        Array.Clear(m_Dull);
    }
}
