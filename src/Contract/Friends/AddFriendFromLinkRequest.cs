namespace Duneshift.Contract;

/// <summary>Accepts an invitation by link, which makes both players friends.</summary>
[CamelCase]
internal sealed record AddFriendFromLinkRequest(string FriendId, string InviteId) : IRequest<AddFriendFromLinkReply>;
