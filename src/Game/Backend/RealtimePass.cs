namespace Duneshift.Game.Backend;

/// <summary>Lets the player into a room of the server, once.</summary>
/// <param name="Port">Where the rooms are; 0 when there are none.</param>
public sealed record RealtimePass(string Token, int Port);
