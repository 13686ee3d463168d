/*
 * Compares the hash of the given token with the one in the player's document, and answers with the
 * player's name and highest speed.
 */
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Lets the room server check who a player is. Each token is valid for one room.</summary>
internal sealed class TakeRoomToken : ServiceFunction<TakeRoomTokenRequest, TakeRoomTokenReply>
{
    public const string Document = "RealtimeToken";

    public override bool IsForServer => true;

    public override TakeRoomTokenReply Answer(Call call, TakeRoomTokenRequest wish)
    {
        var player = call.PlayerWith(wish.PlayerId);
        if (player.Documents.Read<string>(Document) != Sessions.Hash(wish.Token))
            throw Refusal.BadRequest(RefusalReason.InvalidToken, "The token is not the player's, or was used before");
        // Removing the document uses the token up: asked again with the same one, the comparison
        // above finds no hash to match.
        player.Documents.Remove(Document);
        // The speed is reckoned for the named player, not for the caller.
        return new TakeRoomTokenReply(player.Profile().DisplayName, PaidTime.MostMetresPerSecond(call.As(wish.PlayerId)));
    }
}
