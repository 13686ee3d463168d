using Duneshift.Services.Players;
using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <summary>Hands over the goods that a receipt was written for, each receipt's once, and names them.</summary>
internal sealed class ValidateReceipt : ServiceFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var player = call.Player;
        var payment = (call.Arguments<Values>().Receipt ?? throw Refusal.BadRequest("InvalidArguments", "Receipt is missing")).Check(call.Data);
        if (payment.Account != player.Id) throw Refusal.BadRequest("InvalidReceipt", "The receipt belongs to another player");
        if (!PaymentBook.Settle(call.Data, payment)) return new { Fulfilled = Array.Empty<string>() };
        var product = call.Tables.Products[payment.Product];
        player.Wallet.Earn(Currency.Coins, product.GoldAmount, "Bought " + product.IapId);
        player.Wallet.Earn(Currency.Diamonds, product.DiamondAmount, "Bought " + product.IapId);
        return new { Fulfilled = new[] { product.IapId } };
    }

    public override object Standing(Call call) => new { Currencies = call.Player.Wallet.Balances() };

    private sealed record Values(Receipt? Receipt);
}
