using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>A race that was left before its end loses the stake.</summary>
internal sealed class ResolveLastBet : ServiceFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        OpenBet.Of(call.Player)?.Settle(call, win: -1);
        return new { ROOM_PROGRESS = RoomProgress.Of(call.Player, call.Tables.RoomList.Length), CO = call.Player.Wallet.Coins };
    }
}
