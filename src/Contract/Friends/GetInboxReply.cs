namespace Duneshift.Contract;

internal sealed record GetInboxReply(List<ReceivedGift> RGIFTS, List<FriendRequest> RFREQUESTS);
