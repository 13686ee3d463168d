using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <summary>An item for which a store has its own price.</summary>
/// <param name="CustomData">Overrides the item's.</param>
internal sealed record StoreRow(string ItemId, Dictionary<string, int> Prices, JsonObject? CustomData);
