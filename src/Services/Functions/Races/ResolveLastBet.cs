using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Settles the stake of a race that the player has left.</summary>
internal sealed class ResolveLastBet : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call) => new { Change = OpenBet.Of(call.Player)?.Close(call) ?? 0 };

    public override object Standing(Call call) =>
        new { ROOM_PROGRESS = RoomProgress.Of(call.Player, call.Tables.RoomList.Length), CO = call.Player.Wallet.Coins };
}
