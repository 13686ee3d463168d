namespace Duneshift.Services.Push;

/// <summary>
/// The running games, each with the messages that wait for it. They are news, not records: an old one is worth nothing, and none
/// outlives the services. Any thread may call.
/// </summary>
internal sealed class PushLines
{
    /// <summary>A game that hasn't asked for so long has ended.</summary>
    private const long LongestSilence = 60_000;

    private readonly Lock m_Lock = new();
    private readonly Dictionary<string, Line> m_Lines = [];
    private readonly Dictionary<string, HashSet<string>> m_Sessions = [];
    private long m_LastSweep = Environment.TickCount64;

    public void Deliver(PushMessage message)
    {
        lock (m_Lock)
        {
            foreach (var session in m_Sessions.GetValueOrDefault(message.Account, [])) m_Lines[session].Add(message.Data);
        }
    }

    /// <summary>Whether a game of that player runs.</summary>
    public bool Reaches(string account)
    {
        lock (m_Lock)
        {
            Sweep();
            return m_Sessions.ContainsKey(account);
        }
    }

    /// <summary>What has come for a session's game since it asked last; the first question opens its line.</summary>
    public List<Dictionary<string, string>> Take(string session, string account)
    {
        lock (m_Lock)
        {
            Sweep();
            if (!m_Lines.TryGetValue(session, out var line))
            {
                m_Lines[session] = line = new Line(account);
                if (!m_Sessions.TryGetValue(account, out var own)) m_Sessions[account] = own = [];
                own.Add(session);
            }

            return line.Take();
        }
    }

    /// <summary>Ends when there is something to take, and at once where no line is open.</summary>
    public Task Wait(string session)
    {
        lock (m_Lock) return m_Lines.TryGetValue(session, out var line) ? line.Wait() : Task.CompletedTask;
    }

    private void Sweep()
    {
        var now = Environment.TickCount64;
        if (now - m_LastSweep < LongestSilence) return;
        m_LastSweep = now;
        foreach (var (session, line) in m_Lines)
        {
            if (now - line.AskedAt < LongestSilence) continue;
            m_Lines.Remove(session);
            m_Sessions[line.Account].Remove(session);
            if (m_Sessions[line.Account].Count == 0) m_Sessions.Remove(line.Account);
        }
    }
}
