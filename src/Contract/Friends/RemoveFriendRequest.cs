namespace Duneshift.Contract;

/// <summary>Ends a friendship, for both.</summary>
[CamelCase]
internal sealed record RemoveFriendRequest(string FriendId) : IRequest<RemoveFriendReply>;
