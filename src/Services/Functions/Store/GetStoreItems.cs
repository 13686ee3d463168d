namespace Duneshift.Services.Functions.Store;

/// <summary>Returns the items for which a store has its own prices.</summary>
internal sealed class GetStoreItems : ServiceFunction<GetStoreItemsRequest, GetStoreItemsReply>
{
    public override GetStoreItemsReply Answer(Call call, GetStoreItemsRequest wish) => new(call.Tables.Stores.GetValueOrDefault(wish.StoreId ?? "", []));
}
