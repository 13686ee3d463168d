using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>Sends the pulses of one bank through the pipe and the silencer.</summary>
internal sealed class ExhaustPipe(EngineDesign design, float metres)
{
    private readonly DelayLine m_Pipe = new(2400);
    private readonly Filter m_Silencer = Filter.Low(design.Silencer, 0.8);
    private readonly Filter m_Tail = Filter.HighShelf(700, 11);
    private float m_Reflected;

    /// <summary>The sound at the end of the pipe, before the silencer.</summary>
    public float Raw { get; private set; }

    public float Next(float pressure, float load)
    {
        // Sound travels faster in the hotter gas under load.
        var delay = metres / (480 + 60 * load) * Signal.Rate;
        // Loud crests travel faster than troughs, so waves steepen: this causes the rasp under load.
        var wave = m_Pipe.Read(delay);
        Raw = m_Pipe.Read(Math.Max(2, delay - design.Brass * Math.Clamp(wave, -1.5f, 2.5f)));
        // Part of the sound is reflected at the tail and at the silencer's inlet.
        m_Reflected += 0.35f * (0.28f * Raw + 0.22f * m_Pipe.Read(delay * 0.43f) - m_Reflected);
        m_Pipe.Write(pressure - m_Reflected);
        return m_Tail.Next(m_Silencer.Next(Raw));
    }
}
