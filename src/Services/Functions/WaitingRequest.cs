using System.Text.Json.Nodes;
using Duneshift.Services.Push;

namespace Duneshift.Services.Functions;

/// <summary>A request that waits for its turn, and afterwards holds its reply.</summary>
internal sealed class WaitingRequest(ServiceFunction function, string session, JsonObject arguments, Func<bool>? allowsAccount)
{
    public ServiceFunction Function => function;

    public string Session => session;

    public JsonObject Arguments => arguments;

    /// <summary>Whether the asker may have a new account; nothing means always.</summary>
    public Func<bool>? AllowsAccount => allowsAccount;

    public ServiceReply? Reply { get; set; }

    /// <summary>Must be done before the request can be answered.</summary>
    public SlowWork? SlowWork { get; set; }

    public object? SlowResult { get; private set; }

    /// <summary>Sent to other players' games once the request has taken effect.</summary>
    public List<PushMessage> Messages { get; set; } = [];

    public void DoSlowWork()
    {
        SlowResult = SlowWork!.Do();
        SlowWork = null;
    }
}
