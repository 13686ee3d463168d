using Duneshift.Engine.Time;

namespace Duneshift.Harness;

/// <summary>
/// The services' clock, which follows the game's frames and can be advanced by days. It is independent of the computer's clock.
/// </summary>
public sealed class ServicesTime : TimeProvider
{
    /// <summary>Far from the computer's own time, and in the morning in any time zone.</summary>
    private DateTimeOffset m_Start =
        new DateTimeOffset(2031, 5, 7, 10, 0, 0, TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow)).ToUniversalTime();

    public override DateTimeOffset GetUtcNow() => m_Start.AddSeconds(Clock.Real);

    public void Pass(TimeSpan time) => m_Start += time;

    /// <summary>Must be called before a new game starts, since its frames are counted from 0.</summary>
    public void KeepWhatHasPassed() => m_Start = GetUtcNow();
}
