using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Push;

namespace Duneshift.Services.Friends;

/// <summary>Friend requests.</summary>
internal static class FriendRequests
{
    /// <summary>The most unanswered requests that a player can have sent, against spam.</summary>
    private const int MostOpen = 100;

    /// <summary>False when they are friends already, or are by now.</summary>
    public static bool Send(Call call, string destination)
    {
        if (destination == call.Player.Id) throw Refusal.BadRequest(RefusalReason.InvalidArguments, "Nobody can be their own friend");
        Accounts.Find(call, destination);
        if (FriendList.Has(call, destination)) return false;
        // If the other player has asked already, this request accepts theirs.
        if (Take(call, destination))
        {
            Accept(call, destination);
            return false;
        }

        if (call.Data.Value<long>("SELECT count(*) FROM friend_requests WHERE source = $1", call.Player.Id) >= MostOpen)
            throw Refusal.BadRequest(RefusalReason.TooManyRequests, $"No more than {MostOpen} players can be asked at a time");
        var isNew = call.Data.Run(
            "INSERT INTO friend_requests (account, source, time) VALUES ($1, $2, $3) ON CONFLICT DO NOTHING",
            destination, call.Player.Id, call.Now) == 1;
        if (isNew) call.Tell(destination, MessageType.FriendRequest);
        return true;
    }

    /// <summary>Answers the request of another player; one that was answered before changes nothing.</summary>
    public static void Answer(Call call, string source, bool isAccepted)
    {
        if (Take(call, source) && isAccepted) Accept(call, source);
    }

    /// <summary>As the inbox shows them.</summary>
    public static List<FriendRequest> Of(Call call) => call.Data.Rows(
        """
        SELECT source, time, name, avatar FROM friend_requests JOIN accounts ON id = source
        WHERE account = $1 ORDER BY time, source
        """,
        row => new FriendRequest(row.GetString(0), row.GetInt64(1), row.GetString(2), row.IsDBNull(3) ? null : row.GetString(3)),
        call.Player.Id);

    private static bool Take(Call call, string source) =>
        call.Data.Run("DELETE FROM friend_requests WHERE account = $1 AND source = $2", call.Player.Id, source) == 1;

    private static void Accept(Call call, string source)
    {
        if (FriendList.Add(call, source)) call.Tell(source, MessageType.RequestAccepted);
    }
}
