namespace Duneshift.Contract;

/// <summary>What was handed over for a receipt.</summary>
internal sealed record Fulfillment(List<GrantedItem> GrantedItems);
