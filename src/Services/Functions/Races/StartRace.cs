using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Takes the race's fuel and notes its stake.</summary>
internal sealed class StartRace : ServiceFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var player = call.Player;
        // Whoever begins another race has given up the one before.
        OpenBet.Of(player)?.Settle(call, win: -1);
        if (wish.Bet) OpenStake(call, wish);
        player.Statistics["RanEmpty"] = player.Tank.StartRace() ? 0 : 1;
        return new { Success = 1, FUEL = player.Tank.Read() };
    }

    private static void OpenStake(Call call, Values wish)
    {
        var rooms = call.Tables.RoomList;
        if (wish.RoomId < 0 || wish.RoomId >= rooms.Length) throw Refusal.BadRequest("UnknownRoom", $"There is no room {wish.RoomId}");
        var room = rooms[wish.RoomId];
        if (RoomProgress.Of(call.Player, rooms.Length).MaxTrophyReached < room.RequiredTrophy)
            throw Refusal.BadRequest("Locked", $"The room opens with {room.RequiredTrophy} trophies");
        if (call.Player.Wallet.Coins < room.LoseCO) throw Refusal.BadRequest("InsufficientFunds", $"The stake is {room.LoseCO} coins");
        new OpenBet(wish.RoomId, wish.OpponentId).Save(call.Player);
    }

    private sealed record Values(bool Bet, int RoomId, string? OpponentId);
}
