namespace Duneshift.Engine.Hosting;

/// <summary>The program can't start. The message tells the player in one line why, and what may help.</summary>
public sealed class HostException(string message) : Exception(message);
