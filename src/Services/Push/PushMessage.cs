namespace Duneshift.Services.Push;

/// <summary>Something that a player's running game should know at once.</summary>
/// <param name="Except">The ticket of a session that knows it already.</param>
internal sealed record PushMessage(string Account, Dictionary<string, string> Data, string Except = "");
