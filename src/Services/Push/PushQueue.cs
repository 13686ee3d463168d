namespace Duneshift.Services.Push;

/// <summary>The messages for one running game. They stay until it says that they have arrived.</summary>
internal sealed class PushQueue(string account)
{
    /// <summary>A game that stops asking loses the oldest messages first.</summary>
    private const int Most = 32;

    private readonly List<(string Id, Dictionary<string, string> Data)> m_Messages = [];
    private TaskCompletionSource m_Arrival = NewArrival();

    /// <summary>The id of the last message; before the first, one that only tells that the game has asked before.</summary>
    private string m_Last = NewId();

    /// <summary>The last message that was given out, though it may not have arrived.</summary>
    private string m_Given = "";

    public string Account => account;

    /// <summary>The timestamp of its last question.</summary>
    public long AskedAt { get; set; }

    public void Add(Dictionary<string, string> message)
    {
        // Once is enough. A friend could fill the queue with them, and push out what matters.
        if (IsChange(message) && m_Messages.Skip(CountUpTo(m_Given)).Any(waiting => IsChange(waiting.Data))) return;
        if (m_Messages.Count == Most) m_Messages.RemoveAt(0);
        m_Messages.Add((m_Last = NewId(), message));
        m_Arrival.TrySetResult();
        m_Arrival = NewArrival();
    }

    /// <param name="received">The last message that has reached the game. Null if it can't tell: then each is only given once.</param>
    public TakeMessagesReply Take(string? received)
    {
        Confirm(received);
        var reply = new TakeMessagesReply(m_Messages.ConvertAll(message => message.Data), m_Last);
        m_Given = m_Last;
        if (received == null) m_Messages.Clear();
        return reply;
    }

    /// <summary>Completes when there is something to take.</summary>
    public Task Wait(string? received)
    {
        Confirm(received);
        return m_Messages.Count > 0 ? Task.CompletedTask : m_Arrival.Task;
    }

    private static bool IsChange(Dictionary<string, string> message) => message["qz_mtype"] == MessageType.Changed;

    private int CountUpTo(string? id) => m_Messages.FindIndex(message => message.Id == id) + 1;

    private void Confirm(string? received) => m_Messages.RemoveRange(0, CountUpTo(received));

    private static string NewId() => Guid.NewGuid().ToString();

    private static TaskCompletionSource NewArrival() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
