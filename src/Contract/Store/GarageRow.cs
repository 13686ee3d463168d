namespace Duneshift.Contract;

internal sealed record GarageRow(string? Name, string?[]? Positions);
