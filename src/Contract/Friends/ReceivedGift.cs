namespace Duneshift.Contract;

/// <summary>Coins that a friend has sent.</summary>
/// <param name="Date">Epoch seconds.</param>
internal sealed record ReceivedGift(string GiftId, string FriendId, long Date, string FriendName, string? FriendAvatarUrl);
