namespace Duneshift.Contract;

/// <summary>Something on sale.</summary>
/// <param name="Prices">By currency.</param>
/// <param name="CustomData">JSON in a text.</param>
internal sealed record CatalogEntry(string ItemId, string ItemClass, Dictionary<string, int> Prices, string CustomData);
