using Duneshift.Services.Players;
using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>
/// Writes once more what a device may have lost: the receipts for which nothing was handed over yet. Who restores purchases
/// also gets those of what lasts for ever.
/// </summary>
internal sealed class GetOpenReceipts : UntypedFunction
{
    public override object Answer(Call call)
    {
        var payments = PaymentBook.Open(call);
        if (call.Arguments<Values>().Restore) payments.AddRange(PaymentBook.Settled(call, Belongings.NoAdverts));
        return new { Receipts = payments.ConvertAll(payment => Receipt.For(call.Data, payment)) };
    }

    private sealed record Values(bool Restore);
}
