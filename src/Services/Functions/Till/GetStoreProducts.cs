using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>What the practice shop sells, for how much, and what the player has to pay with; all in cents.</summary>
internal sealed class GetStoreProducts : UntypedFunction
{
    public override object Answer(Call call) => new
    {
        Prices = call.Tables.Products.Values.ToDictionary(product => product.IapId, call.Tables.PriceOf),
        PlayMoney = PlayMoney.Of(call),
    };
}
