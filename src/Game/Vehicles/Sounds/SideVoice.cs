/*
 * Steps through a sound's samples at a variable pitch, and blends two neighbours when the position
 * lies between them.
 */
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Vehicles.Sounds;

/// <summary>An additional mono sound of an engine; silent if the engine has none.</summary>
internal sealed class SideVoice(Sound? sound, bool loops)
{
    /// <summary>
    /// Past any end, so a sound that doesn't loop is silent until Start.
    /// </summary>
    private double m_Position = loops ? 0 : double.MaxValue;
    private float m_Gain = 1;

    public void Start(float gain) => (m_Position, m_Gain) = (0, gain);

    public float Next(double pitch)
    {
        if (sound == null) return 0;
        if (m_Position >= sound.Length - 1)
        {
            if (!loops) return 0;
            // Keeps the fraction: with 100 samples, 99.5 becomes 0.5.
            m_Position %= sound.Length - 1;
        }

        var index = (int)m_Position;
        var share = (float)(m_Position - index);
        m_Position += pitch;
        return m_Gain / short.MaxValue * (sound.Samples[index] * (1 - share) + sound.Samples[index + 1] * share);
    }
}
