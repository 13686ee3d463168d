/*
 * Leaves the claim to FriendGifts.Claim and looks at no result, so the reply says claimed unless
 * that call throws.
 */
using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Takes the coins that a friend has sent.</summary>
internal sealed class ClaimGiftFromFriend : ServiceFunction<ClaimGiftFromFriendRequest, ClaimGiftFromFriendReply>
{
    public override ClaimGiftFromFriendReply Answer(Call call, ClaimGiftFromFriendRequest wish)
    {
        FriendGifts.Claim(call, wish.GiftId);
        return new ClaimGiftFromFriendReply { Claimed = true };
    }
}
