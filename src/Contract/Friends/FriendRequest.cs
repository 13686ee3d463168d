namespace Duneshift.Contract;

/// <summary>Somebody who would like to be a friend.</summary>
/// <param name="Date">Epoch seconds.</param>
internal sealed record FriendRequest(string SourceId, long Date, string SourceName, string? SourceAvatar);
