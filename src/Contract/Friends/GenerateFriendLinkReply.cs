namespace Duneshift.Contract;

internal sealed record GenerateFriendLinkReply(string InviteId);
