using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Channels;
using Duneshift.Services;

namespace Duneshift.Server;

/// <summary>Notes the races in the services' books, one after the other and off the rooms' own threads.</summary>
internal sealed class ServiceRecord : IRaceRecord
{
    private readonly HostedServices m_Services;
    private readonly Channel<Action> m_Notes = Channel.CreateUnbounded<Action>(new UnboundedChannelOptions { SingleReader = true });

    public ServiceRecord(HostedServices services)
    {
        m_Services = services;
        _ = Task.Run(WriteNotes);
    }

    public Task<string?> TakeToken(string id, string token) =>
        Task.Run(() => Ask("takeRoomToken", new { PlayerId = id, Token = token })?["Name"]?.GetValue<string>());

    public void Begin(RoomRace race, string first, string second) => m_Notes.Writer.TryWrite(() =>
        race.Id = Ask("beginDuel", new { First = first, Second = second })?["DuelId"]?.GetValue<long>() ?? 0);

    public void Finish(RoomRace race, string player, long milliseconds) => End(race, "Finished", player, milliseconds);

    public void Abandon(RoomRace race, string player) => End(race, "Left", player);

    public void Cancel(RoomRace race) => End(race, "Cancelled");

    private void End(RoomRace race, string end, string player = "", long milliseconds = 0) => m_Notes.Writer.TryWrite(() =>
        Ask("endDuel", new { DuelId = race.Id, End = end, Player = player, Milliseconds = milliseconds }));

    private async Task WriteNotes()
    {
        await foreach (var note in m_Notes.Reader.ReadAllAsync()) note();
    }

    private JsonNode? Ask(string function, object values)
    {
        var reply = m_Services.CallAsServer(function, JsonSerializer.Serialize(values));
        return reply.Succeeded ? JsonNode.Parse(reply.Json) : null;
    }
}
