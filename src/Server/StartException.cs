namespace Duneshift.Server;

/// <summary>The server cannot start; the message says why, in one line.</summary>
internal sealed class StartException(string message) : Exception(message);
