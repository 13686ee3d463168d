using System.Security.Cryptography;
using Duneshift.Services.Duels;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Begins the search for an opponent. How strong the player is, the services know best.</summary>
internal sealed class CreateMatchmakingTicket : UntypedFunction
{
    private const int LongestText = 64;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        // Without rooms nobody can meet, and a search would be in vain.
        if (call.Tables.RoomPort == 0) return new { };
        // Games that don't understand each other never meet.
        var room = $"{wish.Room} {wish.CompatVersion}";
        if (room.Length > LongestText) throw Refusal.BadRequest("InvalidArguments", "The room's name is too long");
        var id = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Ticket.Create(call, id, room, Skill.Of(call.Player));
        return new { TicketId = id };
    }

    private sealed record Values(string Room, string CompatVersion);
}
