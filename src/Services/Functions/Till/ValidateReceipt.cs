using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>Hands over the goods that a receipt was written for, and names them. Each receipt brings them once.</summary>
internal sealed class ValidateReceipt : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var payment = new Receipt(wish.ReceiptJson ?? "", wish.Signature ?? "").Check(call.Data);
        if (payment.Account != call.Player.Id) throw Refusal.BadRequest("InvalidReceipt", "The receipt belongs to another player");
        if (PaymentBook.Settle(call, payment)) Goods.HandOver(call, payment);
        // Whoever missed the first answer learns all the same what the receipt has brought.
        return new { Fulfillments = new[] { new { GrantedItems = new[] { new { ItemId = payment.Product } } } } };
    }

    private sealed record Values(string? ReceiptJson, string? Signature);
}
