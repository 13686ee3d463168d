using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Gifts to claim and requests to answer.</summary>
internal sealed class GetInbox : UntypedFunction
{
    public override object Answer(Call call)
    {
        Companions.CatchUp(call);
        return new { RGIFTS = FriendGifts.Of(call), RFREQUESTS = FriendRequests.Of(call) };
    }
}
