using System.Text.Json.Nodes;

namespace Duneshift.Services.Tables;

/// <summary>An item that a store sells at its own price; its custom data overrides the item's.</summary>
internal sealed record StoreRow(string ItemId, Dictionary<string, int> Prices, JsonObject? CustomData);
