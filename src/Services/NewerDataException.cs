namespace Duneshift.Services;

/// <summary>A later version has written the database. Only that one knows all of it, and nothing in it may be changed by this one.</summary>
public sealed class NewerDataException() : IOException("A later version has written it.");
