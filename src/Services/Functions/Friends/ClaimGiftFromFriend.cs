using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Takes the coins that a friend has sent.</summary>
internal sealed class ClaimGiftFromFriend : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        FriendGifts.Claim(call, call.Arguments<Values>().GiftId);
        return new { Claimed = true };
    }

    private sealed record Values(string GiftId);
}
