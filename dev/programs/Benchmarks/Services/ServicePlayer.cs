/*
 * Logs in one player through a ServiceCall and keeps the id and session from the answer, so that
 * services can be tested without running the game. The login happens in the constructor, which
 * throws unless the status is 200, so an existing player has a session. Race, Proof and Purchase
 * only build JSON values and send nothing themselves.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>A player who sends requests to the services without a game.</summary>
internal sealed class ServicePlayer
{
    private readonly ServiceCall m_Call;

    public ServicePlayer(ServiceCall call, string secret)
    {
        m_Call = call;
        var (status, json) = call("", "loginWithCustomId", new JsonObject { ["CustomId"] = secret }.ToJsonString());
        if (status != 200) throw new InvalidOperationException("The login failed: " + json);
        var login = JsonNode.Parse(json)!;
        (Id, Session) = (login["PlayerId"]!.GetValue<string>(), login["SessionTicket"]!.GetValue<string>());
    }

    public string Id { get; }

    public string Session { get; }

    public (int Status, JsonNode Answer) Ask(string function, JsonObject? values = null)
    {
        values ??= [];
        // A caller that sets its own RequestId keeps it. A new id is written into the caller's
        // object, so passing the same object again repeats the request under the same id.
        if (!values.ContainsKey("RequestId")) values["RequestId"] = Guid.NewGuid().ToString();
        var (status, json) = m_Call(Session, function, values.ToJsonString());
        return (status, JsonNode.Parse(json)!);
    }

    /// <summary>The result of an endless race, without a start unless it names one.</summary>
    public JsonObject Race(int score, int distance, long start = 0) => new()
    {
        ["startTime"] = start, ["score"] = score, ["vehicleIndex"] = 1, ["distance"] = distance, ["overtakes"] = distance / 50, ["win"] = 1, ["opponentScore"] = -1,
        ["ticket"] = RaceTicket.Of(Session, start, score, 1),
    };

    /// <summary>The payment data and signature in a receipt.</summary>
    public static JsonObject Proof(string receipt)
    {
        // Parsed twice, since Payload is a string that itself contains JSON.
        var payload = JsonNode.Parse(JsonNode.Parse(receipt)!["Payload"]!.GetValue<string>())!;
        // Cloned because a JsonNode can have only one parent, and these two still belong to the
        // payload.
        return new JsonObject { ["ReceiptJson"] = payload["json"]!.DeepClone(), ["Signature"] = payload["signature"]!.DeepClone() };
    }

    public static JsonObject Purchase(string car, int price) =>
        new() { ["itemId"] = car, ["storeId"] = "StoreDefault", ["virtualCurrency"] = "CO", ["price"] = price };
}
