using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Settles the stake of a race that the player has left.</summary>
internal sealed class ResolveLastBet : ServiceFunction<ResolveLastBetRequest, ResolveLastBetResponse>
{
    public override ResolveLastBetResponse Answer(Call call, ResolveLastBetRequest wish) =>
        new() { Change = OpenBet.Of(call.Player)?.Close(call, wish.IsBeforeStart) ?? 0 };

    protected override ResolveLastBetResponse Complete(Call call, ResolveLastBetRequest wish, ResolveLastBetResponse answer) =>
        answer with { ROOM_PROGRESS = RoomProgress.Of(call.Player, call.Tables.RoomList.Length), STATS = Career.Of(call.Player) };
}
