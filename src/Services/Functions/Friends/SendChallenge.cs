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
        if (!FriendList.Has(call, wish.Destination)) throw Refusal.BadRequest("NotAFriend", "Challenges go to friends");
        if (wish.GameId.Length == 0 || Array.Exists([wish.GameId, wish.Region, wish.Cluster], text => text?.Length > LongestText))
            throw Refusal.BadRequest("InvalidArguments", "The room's name is missing, or the way to it too long");
        // Nobody of the services' own comes to a room: the game races them itself.
        if (!Accounts.IsPerson(call.Data, wish.Destination)) return new SendChallengeReply(null, Companions.AnswerChallenge(call, wish.Destination));
        call.Tell(
            wish.Destination, MessageType.Challenge, ("qz_gameId", wish.GameId), ("qz_region", wish.Region ?? ""),
            ("qz_cluster", wish.Cluster ?? ""), ("qz_version", $"{wish.Version}"));
        return new SendChallengeReply(true, null);
    }
}
