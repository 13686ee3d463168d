using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>Returns the products of the practice shop with their prices, and the player's play money, all in cents.</summary>
internal sealed class GetStoreProducts : ServiceFunction<GetStoreProductsRequest, GetStoreProductsReply>
{
    public override GetStoreProductsReply Answer(Call call, GetStoreProductsRequest wish) =>
        new(call.Tables.Products.Values.ToDictionary(product => product.IapId, call.Tables.PriceOf), PlayMoney.Of(call), PlayMoney.IsFull(call));
}
