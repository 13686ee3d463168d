using System.Threading.Channels;
using Duneshift.Contract;
using Duneshift.Services;

namespace Duneshift.Server;

/// <summary>Notes the races in the services' books, one after the other. Nobody in a room waits for them.</summary>
internal sealed class ServiceRecord
{
    private readonly HostedServices m_Services;
    private readonly Channel<Action> m_Notes = Channel.CreateUnbounded<Action>(new UnboundedChannelOptions { SingleReader = true });

    public ServiceRecord(HostedServices services)
    {
        m_Services = services;
        _ = Task.Run(WriteNotes);
    }

    /// <summary>Answers the name of the player with this id when the token is theirs, and uses the token up.</summary>
    public Task<string?> TakeToken(string id, string token) =>
        Task.Run(() => Ask(new TakeRoomTokenRequest(id, token))?.Name);

    public void Begin(RoomRace race, string first, string second) => m_Notes.Writer.TryWrite(() =>
        race.Id = Ask(new BeginDuelRequest(first, second))?.DuelId ?? 0);

    public void Finish(RoomRace race, string player, long milliseconds) => End(race, DuelEnd.Finished, player, milliseconds);

    /// <summary>The player left a race that went on, or fell silent.</summary>
    public void Abandon(RoomRace race, string player) => End(race, DuelEnd.Left, player);

    /// <summary>Nobody's fault: it had not begun, or both lines fell silent together.</summary>
    public void Cancel(RoomRace race) => End(race, DuelEnd.Cancelled);

    private void End(RoomRace race, DuelEnd end, string player = "", long milliseconds = 0) => m_Notes.Writer.TryWrite(() =>
        Ask(new EndDuelRequest(race.Id, end, player, milliseconds)));

    private async Task WriteNotes()
    {
        await foreach (var note in m_Notes.Reader.ReadAllAsync()) note();
    }

    private TReply? Ask<TReply>(IRequest<TReply> wish) where TReply : class
    {
        var reply = m_Services.CallAsServer(FunctionName.Of(wish.GetType()), ContractJson.Write(wish));
        return reply.Succeeded ? ContractJson.Read<TReply>(reply.Json) : null;
    }
}
