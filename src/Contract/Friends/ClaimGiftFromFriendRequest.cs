namespace Duneshift.Contract;

/// <summary>Takes the coins that a friend has sent.</summary>
[CamelCase]
internal sealed record ClaimGiftFromFriendRequest(string GiftId) : IRequest<ClaimGiftFromFriendReply>;
