using System.Security.Cryptography;
using Duneshift.Services.Duels;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Begins the search for an opponent, by the skill that the services have on record.</summary>
internal sealed class CreateMatchmakingTicket : ServiceFunction<CreateMatchmakingTicketRequest, CreateMatchmakingTicketReply>
{
    private const int LongestText = 64;

    public override CreateMatchmakingTicketReply Answer(Call call, CreateMatchmakingTicketRequest wish)
    {
        // Without rooms or other players nobody can meet, and a search would be in vain. Whoever was matched with a game that isn't let
        // into the rooms would wait for it.
        if (call.Tables.RoomPort == 0 || wish.RoomVersion != RoomVersion.Current || !call.Push.ReachesOthersThan(call.Player.Id))
            return new CreateMatchmakingTicketReply(null, RoomVersion.Current);
        // Only games of compatible versions are matched.
        var room = $"{(wish.RoomKey is { } key ? $"key {key}" : wish.Room)} {wish.CompatVersion}";
        if (room.Length > LongestText) throw Refusal.BadRequest(RefusalReason.InvalidArguments, "The room's name is too long");
        var id = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Ticket.Create(call, id, room, Skill.Of(call.Player));
        return new CreateMatchmakingTicketReply(id, RoomVersion.Current);
    }
}
