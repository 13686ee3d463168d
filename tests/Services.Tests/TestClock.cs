/*
 * Gives the services a time that stands still until a test calls Pass. Timers are only collected
 * in a queue, and Pass doesn't fire them; EndPause looks for one that is still waiting and rings
 * it.
 */
using System.Collections.Concurrent;

namespace Duneshift.Services.Tests;

internal sealed class TestClock : TimeProvider
{
    /// <summary>A Wednesday.</summary>
    private DateTimeOffset m_Now = new(2027, 1, 13, 12, 0, 0, TimeSpan.Zero);

    private readonly ConcurrentQueue<TestTimer> m_Timers = [];

    public override DateTimeOffset GetUtcNow() => m_Now;

    /// <summary>
    /// Comes from the same m_Now as the date, so measured durations agree with Pass.
    /// </summary>
    public override long GetTimestamp() => m_Now.Ticks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new TestTimer(dueTime, () => callback(state));
        m_Timers.Enqueue(timer);
        return timer;
    }

    /// <summary>
    /// A negative time sets the clock back.
    /// </summary>
    public void Pass(TimeSpan time) => m_Now += time;

    /// <summary>Ends the pause in which the services make no copy, and waits for the next pause.</summary>
    public void EndPause()
    {
        WaitForPause(TimeSpan.MaxValue).Ring();
        WaitForPause(TimeSpan.MaxValue);
    }

    /// <summary>Ends one that is no longer than this.</summary>
    public void EndPause(TimeSpan longest) => WaitForPause(longest).Ring();

    /// <summary>
    /// Takes the earliest created timer that isn't over and is short enough. It waits up to 60 real
    /// seconds, because the services may create it on another thread.
    /// </summary>
    private TestTimer WaitForPause(TimeSpan longest)
    {
        TestTimer? found = null;
        Assert.True(
            SpinWait.SpinUntil(() => (found = m_Timers.FirstOrDefault(timer => !timer.IsOver && timer.Length <= longest)) != null, TimeSpan.FromSeconds(60)),
            "The services have no such pause");
        return found!;
    }
}
