namespace Duneshift.Contract;

/// <summary>Requests the items for which a store has its own prices.</summary>
internal sealed record GetStoreItemsRequest(string? StoreId) : IRequest<GetStoreItemsReply>;
