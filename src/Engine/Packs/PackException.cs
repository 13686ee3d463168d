namespace Duneshift.Engine.Packs;

/// <summary>A pack that is missing or damaged; the message is a line for the player's log.</summary>
public sealed class PackException(string message, Exception? cause = null) : Exception(message, cause);
