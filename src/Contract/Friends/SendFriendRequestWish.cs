namespace Duneshift.Contract;

/// <summary>Asks another player to be a friend.</summary>
[CamelCase]
internal sealed record SendFriendRequestWish(string Destination) : IRequest<SendFriendRequestReply>;
