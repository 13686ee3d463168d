namespace Duneshift.Engine.Packs;

/// <summary>A pack is missing or damaged. The message is for the player's log.</summary>
public sealed class PackException(string message, Exception? cause = null) : Exception(message, cause);
