using Duneshift.Engine.Time;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Says how many frames of 1/60 s a picture needs, from the time that passed since the last one, and where between the
/// last two frames the picture stands. A display that beats 60 times a second gets one whole frame a picture; at any
/// other rate the game keeps the clock.
/// </summary>
internal sealed class FramePacer
{
    /// <summary>After a stall the game goes on from where it stood instead of rushing after the clock, unless others share it.</summary>
    public const int MostFramesAtOnce = 5;

    /// <summary>Ten seconds. Whoever is away for longer, as a computer that sleeps, has been given up by the others.</summary>
    private const int MostSharedFrames = 600;

    /// <summary>
    /// Share of its lateness that a beat forgets. This swallows the 59.9 Hz of a display that is sold as one of 60 Hz,
    /// while at 61 Hz the lateness grows until the beat counts as lost.
    /// </summary>
    private const double Forgotten = 0.02;

    /// <summary>How late or early a display wakes the game by chance. This and all below is in frames.</summary>
    private const double Unsteadiness = 0.12;

    private const double LateWhenLost = 0.5;

    private const double LateWhenFound = 0.2;

    private const int SteadyBeatsWhenFound = 30;

    private double m_Late;
    private int m_SteadyBeats;
    private bool m_IsOnBeat = true;

    /// <summary>Where the picture stands between the last two frames: 0 at the older, 1 at the newer one.</summary>
    public double Share { get; private set; } = 1;

    /// <summary>Takes in the seconds since the last call and returns how many frames are due.</summary>
    public int Advance(double seconds)
    {
        var passed = Math.Min(seconds / Clock.ExactFrame, Clock.IsShared ? MostSharedFrames : MostFramesAtOnce);
        var beats = Math.Max(1, (int)Math.Round(passed));
        ListenForBeat(passed - beats);
        if (m_IsOnBeat)
        {
            Share = 1;
            return beats;
        }

        var place = Share + passed;
        var frames = (int)Math.Ceiling(place) - 1;
        Share = place - frames;
        return frames;
    }

    private void ListenForBeat(double late)
    {
        m_Late = Math.Clamp((m_Late + late) * (1 - Forgotten), -1, 1);
        m_SteadyBeats = Math.Abs(late) < Unsteadiness ? m_SteadyBeats + 1 : 0;
        if (Math.Abs(m_Late) > LateWhenLost) m_IsOnBeat = false;
        else if (Math.Abs(m_Late) < LateWhenFound && m_SteadyBeats >= SteadyBeatsWhenFound) m_IsOnBeat = true;
    }
}
