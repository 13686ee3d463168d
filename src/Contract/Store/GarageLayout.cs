namespace Duneshift.Contract;

/// <summary>Which car stands where, garage by garage; an empty text is a free place.</summary>
internal sealed record GarageLayout(GarageRow?[]? Garages);
