namespace Duneshift.Contract;

/// <summary>Says yes or no to somebody who would like to be a friend.</summary>
/// <param name="Accept">1 for yes.</param>
[CamelCase]
internal sealed record HandleFriendRequestWish(string SourceId, int Accept) : IRequest<HandleFriendRequestReply>;
