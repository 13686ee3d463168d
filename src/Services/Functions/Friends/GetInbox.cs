/*
 * Lets Companions catch up first, so that gifts and requests are read in the state after that.
 */
using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Gifts to claim and requests to answer.</summary>
internal sealed class GetInbox : ServiceFunction<GetInboxRequest, GetInboxReply>
{
    public override GetInboxReply Answer(Call call, GetInboxRequest wish)
    {
        Companions.CatchUp(call);
        return new GetInboxReply(FriendGifts.Of(call), FriendRequests.Of(call));
    }
}
