namespace Duneshift.Contract;

internal sealed record SendFriendRequestReply(bool Sent);
