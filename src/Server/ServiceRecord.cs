using System.Threading.Channels;
using Duneshift.Contract;
using Duneshift.Services;

namespace Duneshift.Server;

/// <summary>Reports the races to the services, one after the other, without delaying the rooms.</summary>
internal sealed class ServiceRecord
{
    private readonly HostedServices m_Services;
    private readonly Channel<Action> m_Notes = Channel.CreateUnbounded<Action>(new UnboundedChannelOptions { SingleReader = true });

    public ServiceRecord(HostedServices services)
    {
        m_Services = services;
        _ = Task.Run(WriteNotes);
    }

    /// <summary>Returns who the player with this id is if the token is valid for them, and invalidates the token.</summary>
    public Task<TakeRoomTokenReply?> TakeToken(string id, string token) => Task.Run(() => Ask(new TakeRoomTokenRequest(id, token)));

    public void Begin(RoomRace race, string first, string second) => m_Notes.Writer.TryWrite(() =>
        race.Id = Ask(new BeginDuelRequest(first, second))?.DuelId ?? 0);

    public void Finish(RoomRace race, string player, long milliseconds) => End(race, DuelEnd.Finished, player, milliseconds);

    /// <summary>Reports that a player left a running race or lost the connection.</summary>
    public void Abandon(RoomRace race, string player) => End(race, DuelEnd.Left, player);

    /// <summary>Cancels a race that hadn't begun, or in which both connections were lost together.</summary>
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
