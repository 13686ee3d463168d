using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Sends coins to a friend, and answers all gifts that can't be repeated yet.</summary>
internal sealed class SendGiftToFriend : ServiceFunction<SendGiftToFriendRequest, List<SentGiftDto>>
{
    public override bool TakesEffectOnce => true;

    public override List<SentGiftDto> Answer(Call call, SendGiftToFriendRequest wish)
    {
        FriendGifts.Send(call, wish.FriendId);
        return FriendGifts.SentTo(call);
    }
}
