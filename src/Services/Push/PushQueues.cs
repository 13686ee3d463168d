namespace Duneshift.Services.Push;

/// <summary>
/// The running games, each with the messages that wait for it. Messages are kept in memory only: they are news, and worthless once
/// they are old. Thread-safe.
/// </summary>
internal sealed class PushQueues
{
    /// <summary>For which a game that asks for news is held back if there is none.</summary>
    public static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(8);

    /// <summary>In milliseconds. A game that hasn't asked for longer has ended.</summary>
    private const long LongestSilence = 60_000;

    /// <summary>In milliseconds, between two questions of a running game: longer than <see cref="LongestWait"/>.</summary>
    private const long LongestPause = 15_000;

    private readonly Lock m_Lock = new();
    private readonly Dictionary<string, PushQueue> m_Queues = [];
    private readonly Dictionary<string, HashSet<string>> m_Sessions = [];
    private long m_LastSweep = Environment.TickCount64;

    public void Deliver(PushMessage message)
    {
        lock (m_Lock)
        {
            foreach (var session in m_Sessions.GetValueOrDefault(message.Account, []))
            {
                if (session != message.Except) m_Queues[session].Add(message.Data);
            }
        }
    }

    /// <summary>Whether the player has a game running.</summary>
    public bool Reaches(string account)
    {
        lock (m_Lock)
        {
            Sweep();
            return m_Sessions.ContainsKey(account);
        }
    }

    /// <summary>Whether somebody else has a game running.</summary>
    public bool ReachesOthersThan(string account)
    {
        lock (m_Lock)
        {
            var now = Environment.TickCount64;
            return m_Queues.Values.Any(queue => queue.Account != account && now - queue.AskedAt < LongestPause);
        }
    }

    /// <summary>Everything that arrived for a session's game since it last asked. The first call opens its queue.</summary>
    public List<Dictionary<string, string>> Take(string session, string account)
    {
        lock (m_Lock)
        {
            Sweep();
            if (!m_Queues.TryGetValue(session, out var queue))
            {
                m_Queues[session] = queue = new PushQueue(account);
                if (!m_Sessions.TryGetValue(account, out var own)) m_Sessions[account] = own = [];
                own.Add(session);
            }

            return queue.Take();
        }
    }

    /// <summary>Completes when there is something to take, or at once if the session has no queue.</summary>
    public Task Wait(string session)
    {
        lock (m_Lock) return m_Queues.TryGetValue(session, out var queue) ? queue.Wait() : Task.CompletedTask;
    }

    private void Sweep()
    {
        var now = Environment.TickCount64;
        if (now - m_LastSweep < LongestSilence) return;
        m_LastSweep = now;
        foreach (var (session, queue) in m_Queues)
        {
            if (now - queue.AskedAt < LongestSilence) continue;
            m_Queues.Remove(session);
            m_Sessions[queue.Account].Remove(session);
            if (m_Sessions[queue.Account].Count == 0) m_Sessions.Remove(queue.Account);
        }
    }
}
