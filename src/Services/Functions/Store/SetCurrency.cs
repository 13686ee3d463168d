using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Gives an administrator any balance they ask for.</summary>
internal sealed class SetCurrency : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        if (!call.Player.IsAdmin) throw new Refusal(403, "NotAllowed", "Only administrators set balances");
        if (wish.Amount < 0 || wish.Currency is not (Currency.Coins or Currency.Diamonds))
            throw Refusal.BadRequest("InvalidArguments", $"No balance can be {wish.Amount} {wish.Currency}");
        var wallet = call.Player.Wallet;
        var change = wish.Amount - wallet.Balance(wish.Currency);
        if (change > 0) wallet.Earn(wish.Currency, change, "Set by an administrator");
        else wallet.Lose(wish.Currency, -change, "Set by an administrator");
        return new { Change = change };
    }

    public override object Standing(Call call) => new { Balance = call.Player.Wallet.Balance(call.Arguments<Values>().Currency!) };

    private sealed record Values(int Amount, string? Currency);
}
