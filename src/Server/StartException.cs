namespace Duneshift.Server;

/// <summary>Thrown if the server can't start, with the reason in one line.</summary>
internal sealed class StartException(string message) : Exception(message);
