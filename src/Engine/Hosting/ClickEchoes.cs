namespace Duneshift.Engine.Hosting;

/// <summary>
/// Finds clicks that were never made: those of remote desktops and other programs have no length, and now and then the window
/// system reports one of them twice.
/// </summary>
internal sealed class ClickEchoes
{
    /// <summary>No hand presses a button again so soon.</summary>
    private static readonly TimeSpan m_Shortest = TimeSpan.FromMilliseconds(50);

    private int m_Button = -1;
    private TimeSpan m_PressedAt;
    private bool m_IsEcho;

    /// <summary>Takes in what the window system reports next, and tells whether to forget it.</summary>
    public bool Contain(bool isPress, int button, TimeSpan time)
    {
        if (!isPress) return m_IsEcho && button == m_Button;
        m_IsEcho = button == m_Button && time - m_PressedAt < m_Shortest;
        if (!m_IsEcho) (m_Button, m_PressedAt) = (button, time);
        return m_IsEcho;
    }
}
