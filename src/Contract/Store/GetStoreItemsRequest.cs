namespace Duneshift.Contract;

/// <summary>Asks what a store sells at prices of its own.</summary>
internal sealed record GetStoreItemsRequest(string? StoreId) : IRequest<GetStoreItemsReply>;
