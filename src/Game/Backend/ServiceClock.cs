using Duneshift.Engine.Time;

namespace Duneshift.Game.Backend;

/// <summary>
/// The services' time of day. Once they have told it, it goes on by a clock that nobody can set, so that moving the
/// computer's own changes nothing.
/// </summary>
/// <param name="machine">The computer's clocks, if others than its own.</param>
internal sealed class ServiceClock(TimeProvider? machine = null)
{
    private const double TrustedSeconds = 600;

    /// <summary>The clock that nobody can set may stand still while the machine sleeps; the other one then shows how long.</summary>
    private const double ShortestSleep = 30;

    private DateTime? m_Told;
    private double m_ToldAt;
    private double m_AskedAt;
    private double m_Slept;

    public DateTime Now => m_Told?.AddSeconds(Seconds - m_ToldAt) ?? DateTime.UtcNow;

    private TimeProvider Machine => machine ?? TimeProvider.System;

    /// <summary>Where frames are stepped as fast as the machine can, the services' time passes with them.</summary>
    private bool GoesByFrames => machine == null && BackendClient.AnswersByFrames;

    private double Seconds => GoesByFrames ? Clock.Real : Machine.GetElapsedTime(0).TotalSeconds;

    /// <summary>All sleep since some moment, and whatever else has moved the computer's time of day.</summary>
    private double Slept => GoesByFrames ? 0 : (Machine.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalSeconds - Seconds;

    /// <summary>True from time to time, and after the machine has slept, when the services should be asked anew.</summary>
    public bool IsDue()
    {
        if (Seconds - m_AskedAt < TrustedSeconds && Math.Abs(Slept - m_Slept) < ShortestSleep) return false;
        (m_AskedAt, m_Slept) = (Seconds, Slept);
        return true;
    }

    public void Set(DateTime told) => (m_Told, m_ToldAt, m_AskedAt, m_Slept) = (told, Seconds, Seconds, Slept);
}
