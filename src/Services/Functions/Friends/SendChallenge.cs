using Duneshift.Services.Friends;
using Duneshift.Services.Players;
using Duneshift.Services.Push;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Invites a friend to the race room that the player opens.</summary>
internal sealed class SendChallenge : ServiceFunction<SendChallengeRequest, SendChallengeReply>
{
    private const int LongestText = 64;

    public override SendChallengeReply Answer(Call call, SendChallengeRequest wish)
    {
        Check(call, wish.Destination, wish.GameId, wish.Region, wish.Cluster);
        // Simulated drivers never join a room: the player's game drives for them.
        if (!Accounts.IsPerson(call.Data, wish.Destination)) return new SendChallengeReply(null, Companions.AnswerChallenge(call, wish.Destination));
        // If the friend's game isn't running, nobody would see the challenge.
        if (!call.Push.Reaches(wish.Destination)) return new SendChallengeReply(null, null);
        call.Tell(
            wish.Destination, MessageType.Challenge, ("qz_gameId", wish.GameId), ("qz_region", wish.Region ?? ""),
            ("qz_cluster", wish.Cluster ?? ""), ("qz_version", $"{wish.Version}"));
        return new SendChallengeReply(true, null);
    }

    /// <summary>Refuses messages about a race room unless they go to a friend.</summary>
    public static void Check(Call call, string friend, string room, params ReadOnlySpan<string?> way)
    {
        if (!FriendList.Has(call, friend)) throw Refusal.BadRequest(RefusalReason.NotAFriend, "Challenges go to friends");
        if (room.Length is 0 or > LongestText) throw Refusal.BadRequest(RefusalReason.InvalidArguments, "The room's name is missing or too long");
        foreach (var text in way)
            if (text?.Length > LongestText) throw Refusal.BadRequest(RefusalReason.InvalidArguments, "The way to the room is too long");
    }
}
