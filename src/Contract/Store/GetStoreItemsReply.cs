namespace Duneshift.Contract;

internal sealed record GetStoreItemsReply(StoreRow[] Store);
