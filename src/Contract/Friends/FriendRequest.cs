namespace Duneshift.Contract;

/// <summary>A friend request.</summary>
/// <param name="Date">Epoch seconds.</param>
internal sealed record FriendRequest(string SourceId, long Date, string SourceName, string? SourceAvatar);
