namespace Duneshift.Services;

/// <summary>Thrown if a later version has written the database, which this one must not change.</summary>
public sealed class NewerDataException() : IOException("A later version has written it.");
