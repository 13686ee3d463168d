using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Push;

namespace Duneshift.Services.Friends;

/// <summary>Gifts of coins between friends, which cost the sender nothing.</summary>
internal static class FriendGifts
{
    public const string SentCount = "SentGiftCount";

    private const string Received = "ReceivedGifts";

    public static void Send(Call call, string friend)
    {
        if (!FriendList.Has(call, friend)) throw Refusal.BadRequest(RefusalReason.NotAFriend, "Gifts go to friends");
        if (!CanSend(call, friend)) throw Refusal.BadRequest(RefusalReason.TooEarly, "The friend has had a gift already, or enough of all friends together");
        TakeOld(call.As(friend));
        // Simulated drivers never claim their gifts.
        call.Data.Run("INSERT INTO friend_gifts (account, sender, time, claimed) VALUES ($1, $2, $3, $4)",
            friend, call.Player.Id, call.Now, Accounts.IsRival(call.Data, friend));
        call.Player.Statistics.Add(SentCount, 1);
        call.PlayerWith(friend).Documents.Write(Received, new Day(Today(call), ReceivedToday(call, friend) + 1));
        call.Tell(friend, MessageType.Gift);
    }

    /// <summary>
    /// False if the friend has had the player's gift already, or as many gifts today as anybody has friends: who changes friends
    /// all day would otherwise live on the gifts of accounts of their own.
    /// </summary>
    public static bool CanSend(Call call, string friend) => !SentTo(call).Exists(gift => gift.FriendId == friend)
        && ReceivedToday(call, friend) < FriendList.Most;

    /// <summary>Claims a gift. Each can only be claimed once, by its receiver.</summary>
    public static void Claim(Call call, string id)
    {
        var isTaken = long.TryParse(id, out var number) && call.Data.Run(
            "UPDATE friend_gifts SET claimed = 1 WHERE id = $1 AND account = $2 AND claimed = 0", number, call.Player.Id) == 1;
        if (!isTaken) throw Refusal.BadRequest(RefusalReason.UnknownGift, "There is no such gift any more");
        call.Player.Wallet.Earn(Currency.Coins, call.Tables.FriendGiftAmount, "Gift of a friend");
    }

    /// <summary>
    /// Pays out gifts that weren't claimed for a season, since they would pile up for players who have stopped playing.
    /// </summary>
    private static void TakeOld(Call call)
    {
        var gifts = call.Data.Run("DELETE FROM friend_gifts WHERE account = $1 AND claimed = 0 AND time < $2", call.Player.Id, call.Now - Wallet.SeasonSeconds);
        call.Player.Wallet.Earn(Currency.Coins, gifts * call.Tables.FriendGiftAmount, "Gifts of friends");
    }

    /// <summary>Pays out what the player has sent and nobody has claimed, before the player's records are deleted.</summary>
    public static void Settle(Call call)
    {
        foreach (var friend in call.Data.Rows("SELECT account FROM friend_gifts WHERE sender = $1 AND claimed = 0", row => row.GetString(0), call.Player.Id))
            call.PlayerWith(friend).Wallet.Earn(Currency.Coins, call.Tables.FriendGiftAmount, "Gift of a friend");
    }

    /// <summary>As the inbox shows them.</summary>
    public static List<ReceivedGift> Of(Call call) => call.Data.Rows(
        """
        SELECT friend_gifts.id, sender, time, name, avatar FROM friend_gifts JOIN accounts ON accounts.id = sender
        WHERE account = $1 AND claimed = 0 ORDER BY friend_gifts.id
        """,
        row => new ReceivedGift($"{row.GetInt64(0)}", row.GetString(1), row.GetInt64(2), row.GetString(3), row.IsDBNull(4) ? null : row.GetString(4)),
        call.Player.Id);

    /// <summary>Those that keep the player from sending the same friend another one.</summary>
    public static List<SentGiftDto> SentTo(Call call)
    {
        var since = call.Now - call.Tables.FriendGiftCooldown;
        call.Data.Run("DELETE FROM friend_gifts WHERE sender = $1 AND time <= $2 AND claimed = 1", call.Player.Id, since);
        var sent = call.Player.Statistics.Count(SentCount);
        return call.Data.Rows("SELECT account, time FROM friend_gifts WHERE sender = $1 AND time > $2",
            row => new SentGiftDto(row.GetString(0), row.GetInt64(1), sent), call.Player.Id, since);
    }

    private static int ReceivedToday(Call call, string player) =>
        call.PlayerWith(player).Documents.Read<Day>(Received) is { } day && day.Number == Today(call) ? day.Gifts : 0;

    private static long Today(Call call) => call.Now / TimeSpan.SecondsPerDay;

    /// <summary>How many gifts a player has got on a day, counted from 1970 on.</summary>
    private sealed record Day(long Number, int Gifts);
}
