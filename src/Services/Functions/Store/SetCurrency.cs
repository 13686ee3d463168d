/*
 * Lets an administrator set coins or diamonds to an exact amount, booked in the wallet as a gain
 * or a loss of the difference.
 */
namespace Duneshift.Services.Functions.Store;

/// <summary>Sets a balance; only for administrators.</summary>
internal sealed class SetCurrency : ServiceFunction<SetCurrencyRequest, SetCurrencyReply>
{
    public override SetCurrencyReply Answer(Call call, SetCurrencyRequest wish)
    {
        if (!call.Player.IsAdmin) throw new Refusal(403, RefusalReason.NotAllowed, "Only administrators set balances");
        if (wish.Amount < 0 || wish.Currency is not (Currency.Coins or Currency.Diamonds))
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, $"No balance can be {wish.Amount} {wish.Currency}");
        var wallet = call.Player.Wallet;
        // From 300, a wish for 500 earns 200 and a wish for 100 loses 200, passed to Lose as a
        // positive number. An equal amount loses 0.
        var change = wish.Amount - wallet.Balance(wish.Currency);
        if (change > 0) wallet.Earn(wish.Currency, change, "Set by an administrator");
        else wallet.Lose(wish.Currency, -change, "Set by an administrator");
        return new SetCurrencyReply { Change = change };
    }
}
