namespace Duneshift.Services.Tests;

internal sealed class TestClock : TimeProvider
{
    /// <summary>A Wednesday.</summary>
    private DateTimeOffset m_Now = new(2027, 1, 13, 12, 0, 0, TimeSpan.Zero);

    private TestTimer? m_Timer;

    public override DateTimeOffset GetUtcNow() => m_Now;

    public override long GetTimestamp() => m_Now.Ticks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        m_Timer = new TestTimer(() => callback(state));

    public void Pass(TimeSpan time) => m_Now += time;

    /// <summary>Ends the pause in which the services make no copy, and waits for the next pause.</summary>
    public void EndPause()
    {
        WaitForPause();
        Interlocked.Exchange(ref m_Timer, null)!.Ring();
        WaitForPause();
    }

    private void WaitForPause() =>
        Assert.True(SpinWait.SpinUntil(() => m_Timer is { IsOver: false }, TimeSpan.FromSeconds(60)), "The services have no pause");
}
