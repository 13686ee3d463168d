using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Pays a room's prize: the first time for trophies, later for wins.</summary>
internal sealed class ClaimBetRoom : ServiceFunction<ClaimBetRoomRequest, ClaimBetRoomResponse>
{
    public override ClaimBetRoomResponse Answer(Call call, ClaimBetRoomRequest wish)
    {
        var (rooms, id) = (call.Tables.RoomList, wish.RoomId);
        if (id < 0 || id >= rooms.Length) throw Refusal.BadRequest(RefusalReason.UnknownRoom, $"There is no room {id}");

        var progress = RoomProgress.Of(call.Player, rooms.Length);
        var mine = progress.ROOMS[id];
        if (mine.CompleteCount > wish.Prize) return new ClaimBetRoomResponse();
        var first = mine.CompleteCount == 0;
        var earned = first ? mine.Trophy >= rooms[id].TrophyCount : mine.Wins >= rooms[id].WinRequiredForKeyReward;
        if (!earned) throw Refusal.BadRequest(RefusalReason.NotClaimable, $"The prize of room {id} isn't earned yet");

        if ((first ? rooms[id].TrophyReward : rooms[id].KeyReward) is { } prize)
        {
            call.Player.Wallet.Earn(Currency.Coins, prize.CO, $"Prize of room {id}");
            call.Player.Wallet.Earn(Currency.Diamonds, prize.DI, $"Prize of room {id}");
            PaidTime.Of(call).TakeWhole(prize.CO);
        }

        mine.CompleteCount++;
        // The first prize is for trophies: the wins up to then still count towards keys, and so do those beyond a key.
        if (!first) mine.Wins -= rooms[id].WinRequiredForKeyReward;
        progress.Save(call.Player);
        return new ClaimBetRoomResponse { Claimed = true };
    }

    protected override ClaimBetRoomResponse Complete(Call call, ClaimBetRoomRequest wish, ClaimBetRoomResponse answer) =>
        answer with { RoomProgress = RoomProgress.Of(call.Player, call.Tables.RoomList.Length) };
}
