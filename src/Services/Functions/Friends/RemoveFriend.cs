/*
 * Tells the other player's games to fetch anew only if FriendList.Remove returns true; the reply
 * names the friend either way.
 */
using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Ends a friendship, for both.</summary>
internal sealed class RemoveFriend : ServiceFunction<RemoveFriendRequest, RemoveFriendReply>
{
    public override RemoveFriendReply Answer(Call call, RemoveFriendRequest wish)
    {
        if (FriendList.Remove(call, wish.FriendId)) call.TellOfChange(wish.FriendId);
        return new RemoveFriendReply(wish.FriendId);
    }
}
