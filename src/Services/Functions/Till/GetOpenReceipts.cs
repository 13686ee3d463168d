using Duneshift.Services.Players;
using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>
/// Issues receipts again that a device may have lost: those whose goods weren't granted yet and, to restore purchases, those of
/// permanent products.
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
