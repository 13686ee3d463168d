namespace Duneshift.Engine.Hosting;

/// <summary>
/// Recognises duplicate clicks. Clicks of remote desktops and other programs have no duration, and sometimes the window system
/// reports one of them twice.
/// </summary>
internal sealed class ClickEchoes
{
    /// <summary>A player can't press a button again this quickly.</summary>
    private static readonly TimeSpan m_Shortest = TimeSpan.FromMilliseconds(50);

    private int m_Button = -1;
    private TimeSpan m_PressedAt;
    private bool m_IsEcho;

    /// <summary>Processes a button event and returns whether it belongs to a duplicate, which must be ignored.</summary>
    public bool IsEcho(bool isPress, int button, TimeSpan time)
    {
        if (!isPress) return m_IsEcho && button == m_Button;
        m_IsEcho = button == m_Button && time - m_PressedAt < m_Shortest;
        if (!m_IsEcho) (m_Button, m_PressedAt) = (button, time);
        return m_IsEcho;
    }
}
