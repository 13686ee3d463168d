namespace Duneshift.Services.Functions.Store;

/// <summary>What a store sells at prices of its own; it says nothing about the rest.</summary>
internal sealed class GetStoreItems : ServiceFunction<GetStoreItemsRequest, GetStoreItemsReply>
{
    public override GetStoreItemsReply Answer(Call call, GetStoreItemsRequest wish) => new(call.Tables.Stores.GetValueOrDefault(wish.StoreId ?? "", []));
}
