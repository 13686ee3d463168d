using Duneshift.Services.Functions;

namespace Duneshift.Services.Duels;

/// <summary>A player's search for an opponent of about the same skill in a bet room.</summary>
internal sealed record Ticket(string Id, string Room, long Skill, long Created, string? Match)
{
    /// <summary>In seconds. A player who hasn't polled for longer is gone; games poll more often than that.</summary>
    private const int LongestSilence = 12;

    /// <summary>In tenths of a point, at first and with each second of waiting.</summary>
    private const int FirstDifference = 2000;

    /// <inheritdoc cref="FirstDifference"/>
    private const int MoreDifference = 1000;

    /// <summary>Records that the player is still waiting, and returns the ticket with its match if there is one.</summary>
    public static Ticket? Ask(Call call, string id)
    {
        if (Find(call, id) is not { } ticket) return null;
        call.Data.Run("UPDATE tickets SET asked = $2 WHERE id = $1", id, call.Now);
        if (ticket.Match == null && ticket.Pair(call)) return Find(call, id);
        return ticket;
    }

    public static void Create(Call call, string id, string room, long skill)
    {
        Cancel(call);
        call.Data.Run("DELETE FROM tickets WHERE asked < $1", call.Now - 10 * LongestSilence);
        call.Data.Run("INSERT INTO tickets (id, account, room, skill, created, asked) VALUES ($1, $2, $3, $4, $5, $5)",
            id, call.Player.Id, room, skill, call.Now);
    }

    public static void Cancel(Call call) => call.Data.Run("DELETE FROM tickets WHERE account = $1", call.Player.Id);

    private static Ticket? Find(Call call, string id) => call.Data.Rows(
        "SELECT id, room, skill, created, match FROM tickets WHERE id = $1 AND account = $2",
        row => new Ticket(row.GetString(0), row.GetString(1), row.GetInt64(2), row.GetInt64(3), row.IsDBNull(4) ? null : row.GetString(4)),
        id, call.Player.Id).FirstOrDefault();

    /// <summary>The accepted difference in skill grows with the waiting time. It is enough if one of the two accepts it.</summary>
    private bool Pair(Call call)
    {
        var other = call.Data.Value<string>(
            """
            SELECT id FROM tickets WHERE match IS NULL AND room = $1 AND id <> $2 AND asked >= $3
            AND abs(skill - $4) <= $5 + $6 * ($7 - min(created, $8))
            ORDER BY abs(skill - $4) LIMIT 1
            """,
            Room, Id, call.Now - LongestSilence, Skill, FirstDifference, MoreDifference, call.Now, Created);
        return other != null && call.Data.Run("UPDATE tickets SET match = $1 WHERE id IN ($1, $2)", Id, other) == 2;
    }
}
