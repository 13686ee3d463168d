/*
 * Checks when ServiceClock wants to ask for the time again, using a machine whose two clocks the
 * test moves by hand. Run moves both clocks and Sleep only the wall clock, and this difference is
 * what gives a sleep away.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Tests.Backend;

public sealed class ServiceClockTests
{
    /// <summary>
    /// Otherwise a player whose computer was asleep for a day would still see yesterday's missions, and no gift.
    /// </summary>
    [Fact]
    public void The_services_are_asked_for_the_time_as_soon_as_the_machine_has_slept()
    {
        var machine = new Machine();
        var clock = new ServiceClock(machine);
        clock.Set(new DateTime(2031, 5, 7));
        machine.Run(TimeSpan.FromMinutes(9));
        Assert.False(clock.IsDue());
        machine.Sleep(TimeSpan.FromHours(20));
        // The first question reports the sleep and counts as an attempt, so the second one right
        // after it is answered with false.
        Assert.Equal([true, false], [clock.IsDue(), clock.IsDue()]);
        // The network comes back later than the game.
        machine.Run(TimeSpan.FromSeconds(15));
        Assert.True(clock.IsDue());
        clock.Set(new DateTime(2031, 5, 8));
        machine.Run(TimeSpan.FromMinutes(9));
        Assert.False(clock.IsDue());
        // Nine minutes and one more make ten since the last Set, when the time is due even without
        // a sleep.
        machine.Run(TimeSpan.FromMinutes(1));
        Assert.True(clock.IsDue());
    }

    private sealed class Machine : TimeProvider
    {
        private TimeSpan m_Awake = TimeSpan.FromDays(3);
        private DateTimeOffset m_Now = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

        /// <summary>
        /// Makes one timestamp unit one tick, as GetTimestamp returns ticks.
        /// </summary>
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public void Run(TimeSpan time) => (m_Awake, m_Now) = (m_Awake + time, m_Now + time);

        public void Sleep(TimeSpan time) => m_Now += time;

        public override long GetTimestamp() => m_Awake.Ticks;

        public override DateTimeOffset GetUtcNow() => m_Now;
    }
}
