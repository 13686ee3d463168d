namespace Duneshift.Services.Tables;

/// <summary>A picture for car bodies; any car may wear it.</summary>
internal sealed record SkinRow(string Name);
