namespace Duneshift.Contract;

/// <param name="FriendAdded">1 when it made them friends.</param>
internal sealed record AddFriendFromLinkReply(int FriendAdded);
