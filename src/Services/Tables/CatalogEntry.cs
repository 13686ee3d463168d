namespace Duneshift.Services.Tables;

/// <summary>An item as clients learn of it; its custom data is JSON in a text.</summary>
internal sealed record CatalogEntry(string ItemId, string ItemClass, Dictionary<string, int> Prices, string CustomData);
