using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Time;

/// <summary>Delayed calls. They run in a later frame, never at once.</summary>
public static class Timers
{
    private static readonly List<DelayedCall> m_Timers = [];

    static Timers() => HostReset.Register(m_Timers.Clear);

    /// <summary>After seconds of game time; dropped if the owner is destroyed first.</summary>
    public static DelayedCall After(float seconds, Action action, IRoutineOwner? owner = null) =>
        Add(new DelayedCall(seconds, action, realTime: false, owner));

    /// <summary>After seconds of real time, also while the game is paused.</summary>
    public static DelayedCall AfterReal(float seconds, Action action, IRoutineOwner? owner = null) =>
        Add(new DelayedCall(seconds, action, realTime: true, owner));

    internal static void RunFrame()
    {
        // Timers that an action starts begin with the next frame.
        var count = m_Timers.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var timer = m_Timers[i];
            if (timer.Advance()) m_Timers[kept++] = timer;
        }

        m_Timers.RemoveRange(kept, count - kept);
    }

    private static DelayedCall Add(DelayedCall timer)
    {
        m_Timers.Add(timer);
        return timer;
    }
}
