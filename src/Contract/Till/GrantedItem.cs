namespace Duneshift.Contract;

internal sealed record GrantedItem(string ItemId);
