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

    /// <summary>What the request needs first.</summary>
    public Detour? Detour { get; set; }

    /// <summary>What the detour has brought.</summary>
    public object? Reckoned { get; private set; }

    public void Reckon()
    {
        Reckoned = Detour!.Work();
        Detour = null;
    }

    /// <summary>What other players' games hear of it, once it has taken effect.</summary>
    public List<PushMessage> Messages { get; set; } = [];
}
