namespace Duneshift.Contract;

/// <summary>The goods that were granted for a receipt.</summary>
internal sealed record Fulfillment(List<GrantedItem> GrantedItems);
