namespace Duneshift.Contract;

/// <summary>Sends coins to a friend.</summary>
[CamelCase]
internal sealed record SendGiftToFriendRequest(string FriendId) : IRequest<List<SentGiftDto>>;
