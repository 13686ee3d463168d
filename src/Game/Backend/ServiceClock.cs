using Duneshift.Engine.Time;

namespace Duneshift.Game.Backend;

/// <summary>
/// The services' time of day. Once known, it advances by the computer's monotonic clock, so that players gain nothing by changing
/// the date.
/// </summary>
/// <param name="machine">The computer's clocks, if others than its own.</param>
internal sealed class ServiceClock(TimeProvider? machine = null)
{
    private const double TrustedSeconds = 600;

    /// <summary>After this time without an answer, the services are asked again: just after a sleep there is often no network yet.</summary>
    private const double SecondsToAnswer = 12;

    /// <summary>
    /// The monotonic clock may stop while the machine sleeps. If the time of day gets this many seconds ahead of it, the machine
    /// has slept.
    /// </summary>
    private const double ShortestSleep = 30;

    private DateTime? m_Told;
    private double m_ToldAt;
    private double m_AskedAt;
    private double m_Slept;
    private bool m_IsAnswered;

    public DateTime Now => m_Told?.AddSeconds(Seconds - m_ToldAt) ?? DateTime.UtcNow;

    private TimeProvider Machine => machine ?? TimeProvider.System;

    /// <summary>In tests and tools, which step frames as fast as they can, the services' time passes with the frames.</summary>
    private bool GoesByFrames => machine == null && BackendClient.AnswersByFrames;

    private double Seconds => GoesByFrames ? Clock.Real : Machine.GetElapsedTime(0).TotalSeconds;

    /// <summary>
    /// How far the time of day is ahead of the monotonic clock. It grows when the machine sleeps or somebody changes the date.
    /// </summary>
    private double Slept => GoesByFrames ? 0 : (Machine.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalSeconds - Seconds;

    /// <summary>True when the services should be asked for the time again: every ten minutes, and after the machine has slept.</summary>
    public bool IsDue()
    {
        if (Seconds - m_AskedAt < (m_IsAnswered ? TrustedSeconds : SecondsToAnswer) && Math.Abs(Slept - m_Slept) < ShortestSleep) return false;
        (m_AskedAt, m_Slept, m_IsAnswered) = (Seconds, Slept, false);
        return true;
    }

    public void Set(DateTime told) => (m_Told, m_ToldAt, m_AskedAt, m_Slept, m_IsAnswered) = (told, Seconds, Seconds, Slept, true);
}
