using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Sends coins to a friend, and answers all gifts that can't be repeated yet.</summary>
internal sealed class SendGiftToFriend : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        FriendGifts.Send(call, call.Arguments<Values>().FriendId);
        return FriendGifts.SentTo(call);
    }

    private sealed record Values(string FriendId);
}
