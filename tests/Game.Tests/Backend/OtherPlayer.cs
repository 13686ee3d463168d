/*
 * Plays a second player against the same RunningServices. The constructor logs in through Ask,
 * which passes function names and JSON straight to Hosted.Call, so no client code, queue or frame
 * step comes between the request and its answer.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Game.Tests.Backend;

/// <summary>Another player on the same server, without a game.</summary>
internal sealed class OtherPlayer
{
    private readonly RunningServices m_Services;
    private readonly string m_Session = "";

    /// <param name="secret">Opens an existing account, like another device of the same player.</param>
    public OtherPlayer(RunningServices services, string name = "", string? secret = null)
    {
        m_Services = services;
        // Ask already sends m_Session, so the login goes out with the field's initial value. The
        // name can be set only after the ticket from the answer has replaced it.
        var login = Ask("loginWithCustomId", new { CustomId = secret ?? Guid.NewGuid().ToString() })!;
        (Id, m_Session) = ((string)login["PlayerId"]!, (string)login["SessionTicket"]!);
        if (name.Length > 0) Ask("updateDisplayName", new { DisplayName = name });
    }

    public string Id { get; }

    public JsonNode? Ask(string function, object? values = null)
    {
        var request = JsonSerializer.SerializeToNode(values ?? new { })!.AsObject();
        request["RequestId"] = Guid.NewGuid().ToString();
        var reply = m_Services.Hosted.Call(m_Session, function, request.ToJsonString());
        Assert.Equal(200, reply.Status);
        return JsonNode.Parse(reply.Json);
    }
}
