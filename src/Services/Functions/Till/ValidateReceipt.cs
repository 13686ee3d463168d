using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>Grants the goods of a receipt and returns their names. Each receipt is only valid once.</summary>
internal sealed class ValidateReceipt : ServiceFunction<ValidateReceiptRequest, ValidateReceiptReply>
{
    public override ValidateReceiptReply Answer(Call call, ValidateReceiptRequest wish) =>
        HandOver(call, new Receipt(wish.ReceiptJson ?? "", wish.Signature ?? ""));

    public static ValidateReceiptReply HandOver(Call call, Receipt receipt)
    {
        var payment = receipt.Check(call.Data);
        if (payment.Account != call.Player.Id) throw Refusal.BadRequest(RefusalReason.InvalidReceipt, "The receipt belongs to another player");
        if (PaymentBook.Settle(call, payment)) Goods.HandOver(call, payment);
        // If the first answer got lost, the repeated request still names the goods.
        return new ValidateReceiptReply { Fulfillments = [new Fulfillment([new GrantedItem(payment.Product)])] };
    }
}
