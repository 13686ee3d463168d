namespace Duneshift.Contract;

internal sealed record HandleFriendRequestReply(bool Handled);
