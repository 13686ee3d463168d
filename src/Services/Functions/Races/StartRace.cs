using Duneshift.Services.Duels;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Uses the race's fuel and records its stake.</summary>
internal sealed class StartRace : ServiceFunction<StartRaceArguments, StartRaceReply>
{
    public override StartRaceReply Answer(Call call, StartRaceArguments wish)
    {
        // Starting another race counts as leaving the previous one.
        if (OpenBet.Of(call.Player) is { } bet && (wish.Bet || !bet.IsRunningElsewhere(call))) bet.Close(call);
        var start = RaceStarts.Begin(call);
        if (wish.Bet) OpenStake(call, wish, start);
        foreach (var type in (wish.PowerUpsToConsume ?? []).Distinct()) PowerUps.Take(call.Player, (PowerUp)type);
        // Without a stake this may be any race, whatever it says.
        Duel.Join(call, start, wish.Bet ? wish.OpponentId : null);
        return new StartRaceReply { Success = 1, StartRaceTime = start };
    }

    protected override StartRaceReply Complete(Call call, StartRaceArguments wish, StartRaceReply answer)
    {
        // Answers that were kept by an earlier version don't have it.
        answer.FUEL!.StartRaceTime = answer.StartRaceTime ?? RaceStarts.Newest(call.Player);
        return answer;
    }

    private static void OpenStake(Call call, StartRaceArguments wish, long start)
    {
        var rooms = call.Tables.RoomList;
        if (wish.RoomId < 0 || wish.RoomId >= rooms.Length) throw Refusal.BadRequest(RefusalReason.UnknownRoom, $"There is no room {wish.RoomId}");
        var room = rooms[wish.RoomId];
        if (RoomProgress.Of(call.Player, rooms.Length).MaxTrophyReached < room.RequiredTrophy)
            throw Refusal.BadRequest(RefusalReason.Locked, $"The room opens with {room.RequiredTrophy} trophies");
        if (call.Player.Wallet.Coins < room.LoseCO) throw Refusal.BadRequest(RefusalReason.InsufficientFunds, $"The stake is {room.LoseCO} coins");
        new OpenBet(wish.RoomId, wish.OpponentId, start).Place(call);
    }
}
