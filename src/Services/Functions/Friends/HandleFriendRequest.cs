/*
 * Passes the decision on to FriendRequests.Answer: only an Accept of 1 accepts, while any other
 * number, such as 0 or 2, refuses.
 */
using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Accepts or refuses a friend request.</summary>
internal sealed class HandleFriendRequest : ServiceFunction<HandleFriendRequestWish, HandleFriendRequestReply>
{
    public override HandleFriendRequestReply Answer(Call call, HandleFriendRequestWish wish)
    {
        FriendRequests.Answer(call, wish.SourceId, wish.Accept == 1);
        return new HandleFriendRequestReply(Handled: true);
    }
}
