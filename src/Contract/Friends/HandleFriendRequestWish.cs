namespace Duneshift.Contract;

/// <summary>Accepts or refuses a friend request.</summary>
/// <param name="Accept">1 for yes.</param>
[CamelCase]
internal sealed record HandleFriendRequestWish(string SourceId, int Accept) : IRequest<HandleFriendRequestReply>;
