using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Backend;

/// <summary>
/// The connection to the hosted services. Requests are sent one after the other, and each answer arrives in a later frame.
/// </summary>
public static class BackendClient
{
    private const int SessionOver = 401;
    private const int NoAnswer = 503;

    private static ServiceCall? m_Call;
    private static RequestThread? m_Thread;
    private static RequestThread? m_SideThread;
    private static string m_Session = "";

    /// <summary>Counts the players who were logged in one after the other.</summary>
    private static int m_Player;

    static BackendClient() => HostReset.Register(Disconnect);

    /// <summary>True from the login until the services end the session or the player logs out.</summary>
    public static bool HasSession => m_Session.Length > 0;

    /// <summary>False after a request that got no answer.</summary>
    public static bool IsReachable { get; private set; } = true;

    /// <summary>True after a request that the services couldn't store, because their disk is full or read-only.</summary>
    public static bool IsDiskFull { get; private set; }

    /// <summary>The text that tells why a request has failed which may be sent again.</summary>
    public static string Hindrance => IsDiskFull ? "ID_DiskFull" : "ID_YouMustBeOnline";

    /// <summary>
    /// True if the services answer on the game's own thread, so that their time passes with its frames. Tests and tools run like
    /// this.
    /// </summary>
    internal static bool AnswersByFrames => m_Thread == null;

    /// <summary>Simulated seconds that each request takes while <see cref="AnswersByFrames"/>.</summary>
    internal static float SecondsOnTheWay { get; set; }

    /// <param name="onOwnThread">False to answer on the game's own thread in the next frame, which makes tests
    /// predictable.</param>
    public static void Connect(ServiceCall call, bool onOwnThread = true)
    {
        Disconnect();
        Executer.Initialize();
        m_Call = call;
        if (onOwnThread) (m_Thread, m_SideThread) = (new RequestThread(call), new RequestThread(call));
    }

    public static void ForgetSession() => m_Session = "";

    /// <summary>Sends a request; exactly one of the two callbacks follows in a later frame.</summary>
    /// <param name="requestId">The id of a request that is sent again; a new one gets an id of its own.</param>
    internal static void Send<TReply>(IRequest<TReply> wish, Action<TReply> answered, Action<BackendError> failed, string? requestId = null)
        where TReply : class => Send(m_Thread, 0, wish, answered, failed, requestId);

    /// <summary>
    /// Sends a request on a second thread. For those that the services may take long to answer, so that no other request waits
    /// behind them.
    /// </summary>
    /// <param name="wish">The request.</param>
    /// <param name="delay">Seconds to wait before; they also pass while the game is minimised.</param>
    /// <param name="answered">Called with the answer.</param>
    /// <param name="failed">Called with the reason of the failure.</param>
    internal static void SendAside<TReply>(IRequest<TReply> wish, float delay, Action<TReply> answered, Action<BackendError> failed)
        where TReply : class => Send(m_SideThread, delay, wish, answered, failed, null);

    internal static void TakeSession(string ticket) => m_Session = ticket;

    /// <summary>Another player takes over. What is still answered to the one before would show what that one owns, so it fails.</summary>
    internal static void ChangePlayer() => m_Player++;

    private static void Send<TReply>(
        RequestThread? thread, float delay, IRequest<TReply> wish, Action<TReply> answered, Action<BackendError> failed, string? requestId)
        where TReply : class
    {
        var function = FunctionName.Of(wish.GetType());
        var json = JsonSerializer.SerializeToNode(wish, wish.GetType(), ContractJson.Options)!.AsObject();
        json["RequestId"] = requestId ?? Guid.NewGuid().ToString();
        if (OnlineServicePF.UseLatestCloudscriptRevision) json["Revision"] = "Latest";
        var (session, player, text) = (m_Session, m_Player, json.ToJsonString());
        if (thread != null) thread.Send(session, function, text, Open, delay);
        else Timers.AfterReal(delay + SecondsOnTheWay, () => Open(m_Call?.Invoke(session, function, text) ?? (NoAnswer, ""))());

        // Not on the main thread: reading a long answer takes longer than a picture.
        Action Open((int Status, string Json) answer)
        {
            // A proxy or a hotel's network has answered with a page of its own. Perhaps the services haven't heard of the request.
            if (answer.Json is not ("" or ['{' or '[', ..])) answer = (NoAnswer, "");
            var (reply, error) = answer.Status == 200
                ? Read<TReply>(function, answer.Json)
                : (null, BackendError.From(answer.Status, answer.Json));
            return () =>
            {
                IsDiskFull = answer.Status == BackendError.DiskFull;
                IsReachable = answer.Status != NoAnswer;
                if (player != m_Player)
                {
                    failed(BackendError.OtherPlayer);
                    return;
                }

                if (answer.Status == SessionOver && session == m_Session) ForgetSession();
                if (reply is Balances balances) OnlineServicePF.TakeBalances(balances);
                if (reply != null) answered(reply);
                else failed(error!);
            };
        }
    }

    private static (TReply? Reply, BackendError? Error) Read<TReply>(string function, string json) where TReply : class
    {
        try
        {
            return (Whole<TReply>.Check(ContractJson.Read<TReply>(json)), null);
        }
        catch (JsonException fault)
        {
            Log.Error($"The answer to {function} can't be read: {fault.Message}");
            return (null, new BackendError(200, "Unreadable", 0, fault.Message));
        }
    }

    private static void Disconnect()
    {
        m_Thread?.Stop();
        m_SideThread?.Stop();
        (m_Call, m_Thread, m_SideThread, m_Session, SecondsOnTheWay) = (null, null, null, "", 0);
        (IsReachable, IsDiskFull) = (true, false);
    }
}
