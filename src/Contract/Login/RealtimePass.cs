namespace Duneshift.Contract;

/// <summary>A token that admits the player to a room of the server once, without revealing the session.</summary>
/// <param name="Port">Where the rooms are; 0 when there are none.</param>
internal sealed record RealtimePass(string Token, int Port);
