using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Push;

namespace Duneshift.Services.Friends;

/// <summary>
/// Simulated friends, so that nobody plays alone: they answer requests after a while, come online, and send gifts. Nothing runs in
/// the background; what they have done meanwhile is worked out when a player looks.
/// </summary>
internal static class Companions
{
    private const string Document = "Companions";

    /// <summary>How long they stay online or offline at a time.</summary>
    private const int StaySeconds = 1200;

    public static void CatchUp(Call call)
    {
        AnswerRequests(call);
        var friends = FriendList.Of(call).FindAll(friend => !Accounts.IsPerson(call.Data, friend));
        if (friends.Count == 0) return;
        var last = call.Player.Documents.Read<Seen>(Document)?.Time ?? call.Now;
        foreach (var friend in friends) ShowUp(call, friend, last);
        SendGifts(call, friends, last);
        if (last / StaySeconds != call.Now / StaySeconds || last == call.Now) call.Player.Documents.Write(Document, new Seen(call.Now));
    }

    /// <summary>Seconds until a companion accepts a challenge; null if it doesn't.</summary>
    public static int? AnswerChallenge(Call call, string companion)
    {
        var social = call.Tables.Rivals.Social;
        if (!IsOnline(call, companion, call.Now) || Random.Shared.NextDouble() >= social.RaceChance) return null;
        return Random.Shared.Next(social.RaceAnswerSeconds[0], social.RaceAnswerSeconds[1] + 1);
    }

    private static void AnswerRequests(Call call)
    {
        // CROSS: the player's few requests are looked through, not all companions.
        var open = call.Data.Rows(
            "SELECT account, time FROM friend_requests CROSS JOIN accounts ON id = account WHERE source = $1 AND secret IS NULL",
            row => (Companion: row.GetString(0), Time: row.GetInt64(1)), call.Player.Id);
        var social = call.Tables.Rivals.Social;
        foreach (var (companion, time) in open)
        {
            var chance = ChanceOf(call.Player.Id, companion, time);
            var isAccepted = chance.NextDouble() < social.AcceptShare;
            if (call.Now < time + chance.Next(social.AnswerSeconds[0], social.AnswerSeconds[1])) continue;
            var their = call.As(companion);
            FriendRequests.Answer(their, call.Player.Id, isAccepted && FriendList.HasRoom(call) && FriendList.HasRoom(their));
        }
    }

    private static void ShowUp(Call call, string companion, long last)
    {
        if (!IsOnline(call, companion, call.Now)) return;
        call.PlayerWith(companion).SeenNow();
        if (!IsOnline(call, companion, last)) call.As(companion).Tell(call.Player.Id, MessageType.Online);
    }

    private static void SendGifts(Call call, List<string> friends, long last)
    {
        var each = TimeSpan.SecondsPerDay / call.Tables.Rivals.Social.GiftsPerDay;
        // After a long absence, only one day's gifts have piled up.
        for (var turn = Math.Max(last, call.Now - TimeSpan.SecondsPerDay) / each + 1; turn <= call.Now / each; turn++)
        {
            var sender = call.As(friends[(int)(turn % friends.Count)]);
            if (FriendGifts.CanSend(sender, call.Player.Id)) FriendGifts.Send(sender, call.Player.Id);
        }
    }

    private static bool IsOnline(Call call, string companion, long time) =>
        ChanceOf(companion, "", time / StaySeconds).NextDouble() < call.Tables.Rivals.Social.OnlineShare;

    /// <summary>Random numbers that are the same whenever the same question is asked.</summary>
    private static Random ChanceOf(string one, string other, long time)
    {
        var seed = (int)time;
        foreach (var letter in one + other) seed = unchecked(seed * 31 + letter);
        return new Random(seed);
    }

    private sealed record Seen(long Time);
}
