namespace Duneshift.Services.Tests;

internal sealed class TestClock : TimeProvider
{
    /// <summary>A Wednesday.</summary>
    private DateTimeOffset m_Now = new(2027, 1, 13, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => m_Now;

    public override long GetTimestamp() => m_Now.Ticks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Pass(TimeSpan time) => m_Now += time;
}
