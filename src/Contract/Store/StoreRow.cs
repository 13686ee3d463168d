using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <summary>Something that a store sells at a price of its own.</summary>
/// <param name="CustomData">Overrides the item's.</param>
internal sealed record StoreRow(string ItemId, Dictionary<string, int> Prices, JsonObject? CustomData);
