using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Takes the race's fuel and notes its stake.</summary>
internal sealed class StartRace : ServiceFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        // Whoever begins another race has left the one before.
        OpenBet.Of(call.Player)?.Close(call);
        var start = RaceStarts.Begin(call);
        if (wish.Bet) OpenStake(call, wish, start);
        return new { Success = 1 };
    }

    public override object Standing(Call call)
    {
        var tank = call.Player.Tank.Read();
        tank.StartRaceTime = RaceStarts.Newest(call.Player);
        return new { FUEL = tank };
    }

    private static void OpenStake(Call call, Values wish, long start)
    {
        var rooms = call.Tables.RoomList;
        if (wish.RoomId < 0 || wish.RoomId >= rooms.Length) throw Refusal.BadRequest("UnknownRoom", $"There is no room {wish.RoomId}");
        var room = rooms[wish.RoomId];
        if (RoomProgress.Of(call.Player, rooms.Length).MaxTrophyReached < room.RequiredTrophy)
            throw Refusal.BadRequest("Locked", $"The room opens with {room.RequiredTrophy} trophies");
        if (call.Player.Wallet.Coins < room.LoseCO) throw Refusal.BadRequest("InsufficientFunds", $"The stake is {room.LoseCO} coins");
        new OpenBet(wish.RoomId, wish.OpponentId, start).Save(call.Player);
    }

    private sealed record Values(bool Bet, int RoomId, string? OpponentId);
}
