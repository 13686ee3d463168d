namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>The reverb of a room or street: eight echoes that feed each other.</summary>
internal sealed class Room
{
    private const int Count = 8;

    /// <summary>The length of each echo in samples; without common factors, so that they don't coincide.</summary>
    private static readonly int[] m_Base = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];

    private readonly DelayLine[] m_Lines;
    private readonly float[] m_Lengths;
    private readonly float[] m_Keep;
    private readonly float[] m_Dark = new float[Count];
    private readonly float[] m_Sway = new float[Count];
    private readonly float[] m_Heard = new float[Count];
    private readonly float m_Damping;
    private int m_Time;

    /// <param name="size">1 for a room of some 8 metres.</param>
    /// <param name="seconds">Until a sound has faded to a thousandth.</param>
    /// <param name="dampingHertz">Frequencies above this fade faster.</param>
    public Room(float size, float seconds, float dampingHertz)
    {
        m_Lines = [.. m_Base.Select(length => new DelayLine((int)(length * size) + 8))];
        m_Lengths = [.. m_Base.Select(length => length * size)];
        m_Keep = [.. m_Lengths.Select(length => MathF.Exp(-6.9f * length / (seconds * Signal.Rate)))];
        m_Damping = 1 - MathF.Exp(-MathF.Tau * dampingHertz / Signal.Rate);
    }

    /// <summary>The length of a loop, whose end has to sound on into its start.</summary>
    public double? LoopSeconds { get; init; }

    public (float Left, float Right) Next(float left, float right)
    {
        // Slightly changing lengths prevent a metallic ringing.
        if ((m_Time++ & 63) == 0)
            for (var k = 0; k < Count; k++)
                m_Sway[k] = 3 * (float)Math.Sin(m_Time * Math.Tau * SwayHertz(k) / Signal.Rate);

        var sum = 0f;
        for (var k = 0; k < Count; k++)
        {
            m_Dark[k] += m_Damping * (m_Lines[k].Read(m_Lengths[k] + m_Sway[k] - 1) - m_Dark[k]);
            m_Heard[k] = m_Dark[k] * m_Keep[k];
            sum += m_Heard[k];
        }

        for (var k = 0; k < Count; k++) m_Lines[k].Write((k % 2 == 0 ? left : right) + m_Heard[k] - sum * 0.25f);
        return (m_Heard[0] + m_Heard[2] - m_Heard[4] + m_Heard[6], m_Heard[1] - m_Heard[3] + m_Heard[5] + m_Heard[7]);
    }

    /// <summary>In a loop, each echo sways a whole number of times: the jump back would click.</summary>
    private double SwayHertz(int echo)
    {
        var hertz = 0.3 + 0.11 * echo;
        return LoopSeconds is { } loop ? Math.Round(hertz * loop) / loop : hertz;
    }
}
