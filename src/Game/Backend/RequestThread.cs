using System.Collections.Concurrent;
using Duneshift.Engine;

namespace Duneshift.Game.Backend;

/// <summary>The thread that sends requests and waits for the services' answers.</summary>
internal sealed class RequestThread
{
    private readonly ServiceCall m_Call;
    private readonly BlockingCollection<Request> m_Requests = [];
    private volatile bool m_Stopped;

    public RequestThread(ServiceCall call)
    {
        m_Call = call;
        new Thread(Run) { Name = "Hosted services", IsBackground = true }.Start();
    }

    /// <param name="session">The session's ticket.</param>
    /// <param name="function">The name of the request.</param>
    /// <param name="json">The request.</param>
    /// <param name="read">Reads the answer on this thread and returns what to do with it on the main thread.</param>
    /// <param name="delay">Seconds for which the request waits, and with it all that come after.</param>
    public void Send(string session, string function, string json, Func<(int Status, string Json), Action> read, float delay = 0) =>
        m_Requests.Add(new Request(session, function, json, read, delay));

    /// <summary>Stops the thread. No further answers arrive.</summary>
    public void Stop()
    {
        m_Stopped = true;
        m_Requests.CompleteAdding();
    }

    private void Run()
    {
        foreach (var request in m_Requests.GetConsumingEnumerable())
        {
            if (request.Delay > 0) Thread.Sleep(TimeSpan.FromSeconds(request.Delay));
            if (m_Stopped) return;
            var arrive = request.Read(Ask(request));
            Executer.Instance?.EnqueueToMainThread(() =>
            {
                if (!m_Stopped) arrive();
            });
        }
    }

    private (int Status, string Json) Ask(Request request)
    {
        try
        {
            return m_Call(request.Session, request.Function, request.Json);
        }
        catch (Exception fault)
        {
            Log.Error($"The request {request.Function} could not be sent", fault);
            return (503, "");
        }
    }

    private sealed record Request(string Session, string Function, string Json, Func<(int Status, string Json), Action> Read, float Delay);
}
