using System.Text.Json.Nodes;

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
}
