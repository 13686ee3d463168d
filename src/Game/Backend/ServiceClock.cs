using System.Diagnostics;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Backend;

/// <summary>
/// The services' time of day. Once they have told it, it goes on by a clock that nobody can set, so that moving the
/// computer's own changes nothing.
/// </summary>
internal sealed class ServiceClock
{
    /// <summary>A machine that slept has missed as much.</summary>
    private const double TrustedSeconds = 600;

    private DateTime? m_Told;
    private double m_ToldAt;
    private double m_AskedAt;

    public DateTime Now => m_Told?.AddSeconds(Seconds - m_ToldAt) ?? DateTime.UtcNow;

    /// <summary>Where frames are stepped as fast as the machine can, the services' time passes with them.</summary>
    private static double Seconds =>
        BackendClient.AnswersByFrames ? Clock.Real : Stopwatch.GetElapsedTime(0).TotalSeconds;

    /// <summary>True from time to time, when the services should be asked anew.</summary>
    public bool IsDue()
    {
        if (Seconds - m_AskedAt < TrustedSeconds) return false;
        m_AskedAt = Seconds;
        return true;
    }

    public void Set(DateTime told) => (m_Told, m_ToldAt, m_AskedAt) = (told, Seconds, Seconds);
}
