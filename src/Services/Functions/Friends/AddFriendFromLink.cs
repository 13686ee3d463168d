using Duneshift.Services.Friends;
using Duneshift.Services.Push;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Accepts an invitation by link, which makes both players friends. Each can be used once.</summary>
internal sealed class AddFriendFromLink : ServiceFunction<AddFriendFromLinkRequest, AddFriendFromLinkReply>
{
    /// <summary>If the first answer got lost, the repeated request still reports success.</summary>
    public override bool TakesEffectOnce => true;

    public override AddFriendFromLinkReply Answer(Call call, AddFriendFromLinkRequest wish)
    {
        var isAdded = wish.FriendId != call.Player.Id && !FriendList.Has(call, wish.FriendId) && TakeInvitation(call, wish)
            && FriendList.Add(call, wish.FriendId);
        if (isAdded) call.Tell(wish.FriendId, MessageType.RequestAccepted);
        return new AddFriendFromLinkReply(isAdded ? 1 : 0);
    }

    private static bool TakeInvitation(Call call, AddFriendFromLinkRequest wish) => call.Data.Run(
        "DELETE FROM invites WHERE id = $1 AND account = $2 AND created >= $3",
        wish.InviteId, wish.FriendId, call.Now - GenerateFriendLink.LifeSeconds) == 1;
}
