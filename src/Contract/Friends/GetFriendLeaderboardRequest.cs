namespace Duneshift.Contract;

/// <summary>Asks for the player and all friends.</summary>
internal sealed record GetFriendLeaderboardRequest : IRequest<GetFriendLeaderboardReply>;
