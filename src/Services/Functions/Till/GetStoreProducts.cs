using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>What the practice shop sells, for how much, and what the player has to pay with; all in cents.</summary>
internal sealed class GetStoreProducts : ServiceFunction<GetStoreProductsRequest, GetStoreProductsReply>
{
    public override GetStoreProductsReply Answer(Call call, GetStoreProductsRequest wish) =>
        new(call.Tables.Products.Values.ToDictionary(product => product.IapId, call.Tables.PriceOf), PlayMoney.Of(call));
}
