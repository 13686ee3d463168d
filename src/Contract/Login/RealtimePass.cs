namespace Duneshift.Contract;

/// <summary>Lets the player into a room of the server, once, without showing it the session.</summary>
/// <param name="Port">Where the rooms are; 0 when there are none.</param>
internal sealed record RealtimePass(string Token, int Port);
