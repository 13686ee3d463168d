using Duneshift.Services.Push;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Refuses the challenge of a friend, who then needn't wait any longer.</summary>
internal sealed class RefuseChallenge : ServiceFunction<RefuseChallengeRequest, RefuseChallengeReply>
{
    public override RefuseChallengeReply Answer(Call call, RefuseChallengeRequest wish)
    {
        SendChallenge.Check(call, wish.Destination, wish.GameId);
        call.Tell(wish.Destination, MessageType.ChallengeRefused, ("qz_gameId", wish.GameId));
        return new RefuseChallengeReply(Told: true);
    }
}
