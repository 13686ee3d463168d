using Duneshift.Services.Players;
using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>
/// Writes once more what a device may have lost: the receipts for which nothing was handed over yet. Who restores purchases
/// also gets those of what lasts for ever.
/// </summary>
internal sealed class GetOpenReceipts : ServiceFunction<GetOpenReceiptsRequest, GetOpenReceiptsReply>
{
    public override GetOpenReceiptsReply Answer(Call call, GetOpenReceiptsRequest wish)
    {
        var payments = PaymentBook.Open(call);
        if (wish.Restore) payments.AddRange(PaymentBook.Settled(call, Belongings.NoAdverts));
        return new GetOpenReceiptsReply(payments.ConvertAll(payment => Receipt.For(call.Data, payment)));
    }
}
