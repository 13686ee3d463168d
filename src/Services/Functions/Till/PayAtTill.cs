using Duneshift.Services.Offers;
using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>
/// Takes play money for a product and writes the receipt, for which its goods are handed over. Large sums are checked first:
/// their receipt comes some seconds later, with the open ones.
/// </summary>
internal sealed class PayAtTill : ServiceFunction<PayAtTillRequest, PayAtTillReply>
{
    public override PayAtTillReply Answer(Call call, PayAtTillRequest wish)
    {
        var (player, id) = (call.Player, call.RequestId!);
        // Payments are remembered longer than answers.
        if (PaymentBook.Find(call, id) is { } paid) return new PayAtTillReply { Paid = paid.Payment.Product };
        if (!call.Tables.Products.TryGetValue(wish.ProductId ?? "", out var product))
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"\"{wish.ProductId}\" is not on sale");
        Goods.CheckSale(call, product, wish.OfferId);
        var (price, rules) = (call.Tables.PriceOf(product), call.Tables.Economy.PlayMoneyUsd);
        PlayMoney.Of(call);
        player.Wallet.Spend(PlayMoney.Code, price, "Paid for " + product.IapId);
        if (product.IsOffer) BundleOffers.Of(call).Take(wish.OfferId!);
        PaymentBook.Write(call, new Payment(player.Id, id, product.IapId, product.IsOffer ? wish.OfferId : null),
            call.Now + (price >= PlayMoney.Cents(rules.CheckedFrom) ? rules.CheckSeconds : 0));
        return new PayAtTillReply { Paid = product.IapId };
    }

    protected override PayAtTillReply Complete(Call call, PayAtTillRequest wish, PayAtTillReply answer)
    {
        var (payment, seconds) = PaymentBook.Find(call, call.RequestId!)!.Value;
        return answer with
        {
            PlayMoney = (int)PlayMoney.Of(call), Receipt = seconds > 0 ? null : Receipt.For(call.Data, payment), WaitSeconds = (int)seconds,
        };
    }
}
