namespace Duneshift.Services.Functions.Store;

/// <summary>Everything on sale, with prices in both currencies.</summary>
internal sealed class GetCatalogItems : ServiceFunction<GetCatalogItemsRequest, GetCatalogItemsReply>
{
    public override GetCatalogItemsReply Answer(Call call, GetCatalogItemsRequest wish) => new(call.Tables.Catalog);
}
