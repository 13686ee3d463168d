namespace Duneshift.Server;

/// <summary>Limits what a player can send to the other within a second: the rooms pass it on, also to a slower line.</summary>
internal sealed class SenderLimit(int mostASecond)
{
    private long m_Began;
    private int m_Sent;

    /// <summary>Counts what the player sends, and returns false if it is too much.</summary>
    public bool Allow(int amount = 1)
    {
        var now = Environment.TickCount64;
        if (now - m_Began >= 1000) (m_Began, m_Sent) = (now, 0);
        m_Sent += amount;
        return m_Sent <= mostASecond;
    }
}
