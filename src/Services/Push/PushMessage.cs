namespace Duneshift.Services.Push;

/// <summary>Something that a player's running game should know at once.</summary>
internal sealed record PushMessage(string Account, Dictionary<string, string> Data);
