namespace Duneshift.Contract;

internal sealed record GetCatalogItemsReply(CatalogEntry[] Catalog);
