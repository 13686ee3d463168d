namespace Duneshift.Contract;

/// <summary>Asks what the practice shop sells.</summary>
internal sealed record GetStoreProductsRequest : IRequest<GetStoreProductsReply>;
