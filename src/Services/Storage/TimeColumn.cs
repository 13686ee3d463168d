namespace Duneshift.Services.Storage;

/// <summary>A column with times.</summary>
/// <param name="Rows">The condition for the rows in which it is one.</param>
internal sealed record TimeColumn(string Table, string Name, string Rows = "1");
