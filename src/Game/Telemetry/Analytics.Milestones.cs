/*
 * Compares counts and times with ascending thresholds and reports those reached. Playing time and
 * days away use the highest threshold passed and keep their progress in Registry, whereas
 * SendIfReached needs an exact hit. Both ways end in SendMilestone, which sends nothing while
 * m_Social isn't initialized.
 */
using Duneshift.Engine.Time;

namespace Duneshift.Game.Telemetry;

/// <summary>Events for reached numbers, each sent once per device.</summary>
public sealed partial class Analytics
{
    private static readonly int[] m_VideosWatched = [1, 2, 3, 5, 10, 20, 30, 40, 50];
    private static readonly int[] m_RacesPlayed = [1, 3, 5, 10];
    private static readonly int[] m_MinutesSpent = [10, 20, 50, 100, 150, 200, 300, 400, 500, 750, 1000];
    private static readonly int[] m_DaysAway = [1, 2, 3, 4, 5, 6, 7, 10, 14, 21, 28, 40, 60, 90];
    private static readonly int[] m_LevelsCompleted =
        [5, 10, 20, 40, 60, 80, 100, 150, 200, 250, 300, 350, 400, 450, 500, 600, 700, 800, 900, 1000];

    public static bool IsOneofThese(int value, int[] values) => values.Contains(value);

    /// <summary>The last of the ascending values that isn't greater; -1 if all are.</summary>
    public static int GetClosest(float value, int[] values)
    {
        var closest = -1;
        // Stops at the first greater value, so the order matters: with m_MinutesSpent, 45 gives 20
        // and 5 gives -1.
        foreach (var candidate in values)
        {
            if (candidate > value) break;
            closest = candidate;
        }

        return closest;
    }

    /// <summary>Reports how many minutes the player has played.</summary>
    public void SendTimePassedEvent()
    {
        var minutes = (int)Math.Round((Clock.Now - m_GameStartTime) / 60);
        // Further calls within the same rounded minute end here, so callers may call this often.
        if (minutes - m_LastTimeSpentCheck < 1) return;
        m_LastTimeSpentCheck = minutes;
        var total = m_TimeSpentInGame + minutes;
        var threshold = GetClosest(total, m_MinutesSpent);
        // The registry keeps the total, not the threshold: after 55 minutes it holds 55, so 50
        // isn't sent again, and 100 is next.
        if (threshold < 1 || threshold <= Registry.TimeSpentInApp) return;
        Registry.TimeSpentInApp = total;
        Registry.Save();
        SendMilestone("time_spent_", threshold);
    }

    /// <summary>Reports players who return after days.</summary>
    public void SendRetention()
    {
        var now = DateTime.Now;
        var away = now - Registry.LastLoginDateTime;
        Registry.LastLoginDateTime = now;
        if (away.TotalDays <= 1) return;
        // Days drops the fraction: 12.9 days away count as 12 and give the threshold 10.
        var threshold = GetClosest(away.Days, m_DaysAway);
        if (threshold < 1 || threshold <= Registry.LastRetentionSent) return;
        Registry.LastRetentionSent = threshold;
        Registry.Save();
        SendMilestone("retention_", threshold);
    }

    private void SendIfReached(string name, int count, int[] thresholds)
    {
        // Callers must pass a count that rises in steps of one, since a threshold that is jumped
        // over is not reported.
        if (IsOneofThese(count, thresholds)) SendMilestone(name, count);
    }

    private void SendMilestone(string name, int threshold) => SendMilestone($"{name}{threshold}");

    private void SendMilestone(string name)
    {
        if (!m_Social.IsInitialized) return;
        m_Social.LogEvent(name);
        SendAdjustEvent(name);
    }
}
