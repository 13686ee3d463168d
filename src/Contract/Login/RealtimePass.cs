namespace Duneshift.Contract;

/// <summary>A token that admits the player to a room of the server once, without revealing the session.</summary>
/// <param name="Port">Where the rooms are; 0 when there are none, or none for a game of that version.</param>
/// <param name="RoomVersion">The server's <see cref="RoomVersion.Current"/>; earlier servers don't say it.</param>
internal sealed record RealtimePass(string Token, int Port, int RoomVersion)
{
    /// <summary>Proves that what the game and the rooms send is theirs.</summary>
    public byte[] Key { get; init; } = [];
}
