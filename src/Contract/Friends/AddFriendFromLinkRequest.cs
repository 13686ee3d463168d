namespace Duneshift.Contract;

/// <summary>Makes friends of a player and the one whose invitation they have opened.</summary>
[CamelCase]
internal sealed record AddFriendFromLinkRequest(string FriendId, string InviteId) : IRequest<AddFriendFromLinkReply>;
