namespace Duneshift.Services.Push;

/// <summary>
/// The running games, each with the messages that wait for it. Messages are kept in memory only: they are news, and worthless once
/// they are old. Thread-safe.
/// </summary>
internal sealed class PushQueues(TimeProvider clock)
{
    /// <summary>For which a game that asks for news is held back if there is none.</summary>
    public static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(8);

    /// <summary>Between two questions of a running game: longer than <see cref="LongestWait"/>.</summary>
    private static readonly TimeSpan m_LongestPause = TimeSpan.FromSeconds(15);

    /// <summary>For which messages are kept for a game whose line has died.</summary>
    private static readonly TimeSpan m_LongestSilence = TimeSpan.FromMinutes(1);

    private readonly Lock m_Lock = new();
    private readonly Dictionary<string, PushQueue> m_Queues = [];
    private readonly Dictionary<string, HashSet<string>> m_Sessions = [];
    private long m_LastSweep = clock.GetTimestamp();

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

    /// <summary>Tells every running game to fetch everything anew.</summary>
    public void TellAllOfChange()
    {
        lock (m_Lock)
        {
            foreach (var queue in m_Queues.Values) queue.Add(Change());
        }
    }

    /// <summary>Whether the player has a game running.</summary>
    public bool Reaches(string account) => SessionsOf(account).Count > 0;

    /// <summary>The tickets of the player's running games.</summary>
    public List<string> SessionsOf(string account)
    {
        lock (m_Lock) return [.. m_Sessions.GetValueOrDefault(account, []).Where(session => IsRunning(m_Queues[session]))];
    }

    /// <summary>Whether somebody else has a game running.</summary>
    public bool ReachesOthersThan(string account)
    {
        lock (m_Lock) return m_Queues.Values.Any(queue => queue.Account != account && IsRunning(queue));
    }

    /// <summary>Everything that a session's game doesn't have yet. The first call opens its queue.</summary>
    /// <inheritdoc cref="PushQueue.Take"/>
    public TakeMessagesReply Take(string session, string account, string? received)
    {
        lock (m_Lock)
        {
            Sweep();
            if (!m_Queues.TryGetValue(session, out var queue))
            {
                m_Queues[session] = queue = new PushQueue(account);
                if (!m_Sessions.TryGetValue(account, out var own)) m_Sessions[account] = own = [];
                own.Add(session);
                // The game was asleep or cut off for so long that its news weren't kept.
                if (received is { Length: > 0 }) queue.Add(Change());
            }

            queue.AskedAt = clock.GetTimestamp();
            return queue.Take(received);
        }
    }

    /// <summary>Completes when there is something to take, or at once if the session has no queue.</summary>
    public Task Wait(string session, string? received)
    {
        lock (m_Lock) return m_Queues.TryGetValue(session, out var queue) ? queue.Wait(received) : Task.CompletedTask;
    }

    private static Dictionary<string, string> Change() => new() { ["qz_mtype"] = MessageType.Changed };

    private bool IsRunning(PushQueue queue) => clock.GetElapsedTime(queue.AskedAt) < m_LongestPause;

    private void Sweep()
    {
        if (clock.GetElapsedTime(m_LastSweep) < m_LongestSilence) return;
        m_LastSweep = clock.GetTimestamp();
        foreach (var (session, queue) in m_Queues)
        {
            if (clock.GetElapsedTime(queue.AskedAt) < m_LongestSilence) continue;
            m_Queues.Remove(session);
            m_Sessions[queue.Account].Remove(session);
            if (m_Sessions[queue.Account].Count == 0) m_Sessions.Remove(queue.Account);
        }
    }
}
