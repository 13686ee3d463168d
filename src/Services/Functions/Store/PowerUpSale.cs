/*
 * Runs a sale whose goods a subclass picks: Answer gets a row from Choose, spends its price and
 * adds the power-ups. Complete then reports the stock and the wallet.
 */
using Duneshift.Services.Players;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells power-ups, at the tables' prices.</summary>
internal abstract class PowerUpSale<TRequest> : ServiceFunction<TRequest, PowerUpReply> where TRequest : IRequest<PowerUpReply>
{
    public sealed override PowerUpReply Answer(Call call, TRequest wish)
    {
        var goods = Choose(call.Tables.Economy, wish);
        call.Player.Wallet.Spend(goods.Price.CCode, goods.Price.Amount, $"Bought {goods.PowerUpCount} {goods.PowerUpType}");
        PowerUps.Add(call.Player, goods.PowerUpType, goods.PowerUpCount);
        return new PowerUpReply();
    }

    protected sealed override PowerUpReply Complete(Call call, TRequest wish, PowerUpReply answer)
    {
        // Chosen again, since a repeated request comes here without passing through Answer.
        var (wallet, currency) = (call.Player.Wallet, Choose(call.Tables.Economy, wish).Price.CCode);
        return answer with
        {
            NewPowerUps = PowerUps.Of(call.Player),
            PurchaseResult = new PurchaseResponseModel(true, currency, wallet.Balance(currency), wallet.SpentCoins, wallet.SpentDiamonds),
        };
    }

    /// <summary>
    /// Runs twice for a new sale, so it must change nothing and give the same row both times. It
    /// must throw rather than return null, as the callers use the row unchecked.
    /// </summary>
    protected abstract EconomyTable.PowerUpBundleRow Choose(EconomyTable economy, TRequest wish);
}
