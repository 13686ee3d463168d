/*
 * Delays each side and feeds its echo to the other: a sound on the left returns there first, then
 * on the right at 0.38, then on the left at about 0.14, before filter losses.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

/// <summary>An echo that alternates between the sides and loses bass and treble each time.</summary>
internal sealed class PingPong(double seconds)
{
    private readonly int m_Step = Signal.Samples(seconds);
    private readonly DelayLine m_Left = new(Signal.Samples(seconds) + 8);
    private readonly DelayLine m_Right = new(Signal.Samples(seconds) + 8);
    private readonly Stereo m_Low = new(() => Filter.High(260));
    private readonly Stereo m_High = new(() => Filter.Low(2600));

    public Vector2 Next(Vector2 sound)
    {
        // Both are read before either is written, and only the echoes are returned.
        float left = m_Left.Read(m_Step), right = m_Right.Read(m_Step);
        m_Left.Write(m_High[0].Next(m_Low[0].Next(sound.X + 0.38f * right)));
        m_Right.Write(m_High[1].Next(m_Low[1].Next(sound.Y + 0.38f * left)));
        return new Vector2(left, right);
    }
}
