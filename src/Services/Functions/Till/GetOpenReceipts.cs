using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>Writes once more what a device may have lost: the receipts for which nothing was handed over yet.</summary>
internal sealed class GetOpenReceipts : ServiceFunction
{
    public override object Answer(Call call) =>
        new { Receipts = PaymentBook.Open(call.Data, call.Player.Id).ConvertAll(payment => Receipt.For(call.Data, payment)) };
}
