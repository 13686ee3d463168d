using System.Diagnostics;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Finds out whether a window on Wayland can't be seen. Desktops that leave the title bar to the program, such as GNOME, don't let
/// SDL know. But while nobody sees its pictures, SDL waits for the display in vain.
/// </summary>
internal sealed class WaylandSight
{
    private const int EnoughVainWaits = 5;

    private static readonly TimeSpan m_BetweenTrials = TimeSpan.FromSeconds(1);

    /// <summary>SDL gives up after 50 ms. Even a display of 24 Hz takes less.</summary>
    private static readonly TimeSpan m_VainWait = TimeSpan.FromMilliseconds(49);

    private int m_VainWaits;
    private long m_LastTrial = Stopwatch.GetTimestamp();

    public bool IsHidden => m_VainWaits >= EnoughVainWaits;

    /// <summary>Takes how long a picture has waited for the display.</summary>
    public void Count(TimeSpan wait) => m_VainWaits = wait < m_VainWait ? 0 : m_VainWaits + 1;

    /// <summary>True once a second: then a picture must be shown, even if nothing has changed, to see whether it waits in vain.</summary>
    public bool IsTrialDue()
    {
        if (Stopwatch.GetElapsedTime(m_LastTrial) < m_BetweenTrials) return false;
        m_LastTrial = Stopwatch.GetTimestamp();
        return true;
    }
}
