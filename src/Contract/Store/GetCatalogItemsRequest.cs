namespace Duneshift.Contract;

/// <summary>Asks for everything on sale.</summary>
internal sealed record GetCatalogItemsRequest : IRequest<GetCatalogItemsReply>;
