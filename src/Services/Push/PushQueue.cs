namespace Duneshift.Services.Push;

/// <summary>The messages that wait for one running game.</summary>
internal sealed class PushQueue(string account)
{
    /// <summary>A game that stops asking loses the oldest messages first.</summary>
    private const int Most = 32;

    private readonly Queue<Dictionary<string, string>> m_Messages = [];
    private TaskCompletionSource m_Arrival = NewArrival();

    public string Account => account;

    public long AskedAt { get; private set; } = Environment.TickCount64;

    public void Add(Dictionary<string, string> message)
    {
        if (m_Messages.Count == Most) m_Messages.Dequeue();
        m_Messages.Enqueue(message);
        m_Arrival.TrySetResult();
    }

    public List<Dictionary<string, string>> Take()
    {
        AskedAt = Environment.TickCount64;
        var taken = m_Messages.ToList();
        m_Messages.Clear();
        if (m_Arrival.Task.IsCompleted) m_Arrival = NewArrival();
        return taken;
    }

    public Task Wait() => m_Arrival.Task;

    private static TaskCompletionSource NewArrival() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
