using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>
/// The acoustics of the cabin. One early reflection on each side makes the sound wide; the bass stays in the middle.
/// </summary>
internal sealed class Cabin
{
    private readonly DelayLine m_Walls = new(1024);
    private readonly Filter m_Dark = Filter.Low(2600);
    private readonly Filter m_Sides = Filter.High(350);
    private readonly Smear m_Smear = new(97, 263, 0.55f);

    public (float Left, float Right) Next(float sound, float difference)
    {
        m_Walls.Write(m_Dark.Next(sound));
        var width = difference + m_Sides.Next(0.30f * (m_Walls.Read(149) - m_Walls.Read(211)));
        // The smeared sound replaces the direct one, since the sum of both would cancel parts of the bass.
        var middle = m_Smear.Next(sound);
        return (middle + width, middle - width);
    }
}
