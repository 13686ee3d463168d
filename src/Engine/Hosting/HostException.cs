namespace Duneshift.Engine.Hosting;

/// <summary>The program cannot start; the message says why and what may help, in one line.</summary>
public sealed class HostException(string message) : Exception(message);
