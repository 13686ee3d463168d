/*
 * Hands the wished player to FriendRequests.Send, whose result goes into the reply as it is.
 */
using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Asks another player to be a friend.</summary>
internal sealed class SendFriendRequest : ServiceFunction<SendFriendRequestWish, SendFriendRequestReply>
{
    public override SendFriendRequestReply Answer(Call call, SendFriendRequestWish wish) => new(FriendRequests.Send(call, wish.Destination));
}
