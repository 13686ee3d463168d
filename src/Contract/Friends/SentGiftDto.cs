namespace Duneshift.Contract;

/// <summary>A gift that keeps the player from sending the same friend another one.</summary>
/// <param name="Date">Epoch seconds.</param>
/// <param name="SentGiftCount">The number of all gifts that the player ever sent; the same in each entry.</param>
internal sealed record SentGiftDto(string FriendId, long Date, int SentGiftCount);
