namespace Duneshift.Contract;

/// <summary>A gift that keeps the player from sending the same friend another one.</summary>
/// <param name="Date">Epoch seconds.</param>
/// <param name="SentGiftCount">All that the player ever sent; it stands with each.</param>
internal sealed record SentGiftDto(string FriendId, long Date, int SentGiftCount);
