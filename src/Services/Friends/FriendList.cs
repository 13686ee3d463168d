using Duneshift.Services.Functions;

namespace Duneshift.Services.Friends;

/// <summary>The friendships, which are always mutual.</summary>
internal static class FriendList
{
    /// <summary>The most friends that a player can have.</summary>
    public const int Most = 50;

    public const string Count = "FriendCount";

    public static bool Has(Call call, string friend) => call.Data.Value<long>(
        "SELECT count(*) FROM friends WHERE account = $1 AND friend = $2", call.Player.Id, friend) == 1;

    public static List<string> Of(Call call) => call.Data.Rows(
        "SELECT friend FROM friends WHERE account = $1 ORDER BY since, friend", row => row.GetString(0), call.Player.Id);

    /// <summary>False when they were friends before. A full list refuses the request.</summary>
    public static bool Add(Call call, string friend)
    {
        if (friend == call.Player.Id || Has(call, friend)) return false;
        var other = call.As(friend);
        if (!HasRoom(call) || !HasRoom(other)) throw Refusal.BadRequest(RefusalReason.TooManyFriends, $"Nobody has more than {Most} friends");
        AddTo(call, friend);
        AddTo(other, call.Player.Id);
        return true;
    }

    public static bool Remove(Call call, string friend) =>
        call.Data.Run("DELETE FROM friends WHERE (account = $1 AND friend = $2) OR (account = $2 AND friend = $1)", call.Player.Id, friend) > 0;

    /// <summary>Lets friends who are playing see at once what has become of the player.</summary>
    public static void TellOfChange(Call call)
    {
        foreach (var friend in Of(call)) call.TellOfChange(friend);
    }

    public static bool HasRoom(Call call) => Of(call).Count < Most;

    private static void AddTo(Call call, string friend)
    {
        // An invitation by link may have been faster than the answer to a request.
        call.Data.Run("DELETE FROM friend_requests WHERE account = $1 AND source = $2", call.Player.Id, friend);
        call.Data.Run("INSERT INTO friends (account, friend, since) VALUES ($1, $2, $3)", call.Player.Id, friend, call.Now);
        call.Player.Statistics.Raise(Count, Of(call).Count);
    }
}
