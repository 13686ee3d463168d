namespace Duneshift.Contract;

/// <summary>The cars in each position of each garage; an empty text is a free position.</summary>
internal sealed record GarageLayout(GarageRow?[]? Garages);
