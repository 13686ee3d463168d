using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Ends a friendship, for both.</summary>
internal sealed class RemoveFriend : ServiceFunction<RemoveFriendRequest, RemoveFriendReply>
{
    public override RemoveFriendReply Answer(Call call, RemoveFriendRequest wish)
    {
        FriendList.Remove(call, wish.FriendId);
        return new RemoveFriendReply(wish.FriendId);
    }
}
