using Duneshift.Engine.Time;

namespace Duneshift.Harness;

/// <summary>Passes with the game's frames, and by days when the story wants it. The computer's clock has no say in it.</summary>
public sealed class ServicesTime : TimeProvider
{
    /// <summary>Far from the computer's own time, but a morning wherever it stands.</summary>
    private DateTimeOffset m_Start =
        new DateTimeOffset(2031, 5, 7, 10, 0, 0, TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow)).ToUniversalTime();

    public override DateTimeOffset GetUtcNow() => m_Start.AddSeconds(Clock.Real);

    public void Pass(TimeSpan time) => m_Start += time;

    /// <summary>Before a new game counts its frames from 0.</summary>
    public void KeepWhatHasPassed() => m_Start = GetUtcNow();
}
