using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>Takes play money for a product and writes the receipt, for which its goods are handed over.</summary>
internal sealed class PayAtTill : ServiceFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var (player, wish) = (call.Player, call.Arguments<Values>());
        if (!call.Tables.Products.TryGetValue(wish.ProductId ?? "", out var product))
            throw Refusal.BadRequest("NotOnSale", $"\"{wish.ProductId}\" is not on sale");
        PlayMoney.Of(call);
        player.Wallet.Spend(PlayMoney.Code, call.Tables.PriceOf(product), "Paid for " + product.IapId);
        var payment = new Payment(player.Id, wish.RequestId, product.IapId);
        PaymentBook.Write(call.Data, payment, call.Now);
        return new { Receipt = Receipt.For(call.Data, payment) };
    }

    public override object Standing(Call call) => new { PlayMoney = PlayMoney.Of(call) };

    private sealed record Values(string? ProductId, string RequestId);
}
