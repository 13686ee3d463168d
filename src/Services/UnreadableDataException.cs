namespace Duneshift.Services;

/// <summary>Thrown if the disk can read nothing of the database. It may be back at the next start, so nothing takes its place.</summary>
public sealed class UnreadableDataException(string file) : IOException($"The disk can't read {file} now.");
