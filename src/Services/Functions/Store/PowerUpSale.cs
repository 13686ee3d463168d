using Duneshift.Services.Players;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells power-ups, at the tables' prices.</summary>
internal abstract class PowerUpSale : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = Choose(call);
        call.Player.Wallet.Spend(wish.Price.CCode, wish.Price.Amount, $"Bought {wish.PowerUpCount} {wish.PowerUpType}");
        PowerUps.Add(call.Player, wish.PowerUpType, wish.PowerUpCount);
        return new { };
    }

    public override object Standing(Call call)
    {
        var (player, currency) = (call.Player, Choose(call).Price.CCode);
        return new
        {
            NewPowerUps = PowerUps.Of(player),
            PurchaseResult = new
            {
                Success = true,
                VirtualCurrency = currency,
                Balance = player.Wallet.Balance(currency),
                SpentCO = player.Wallet.SpentCoins,
                SpentDI = player.Wallet.SpentDiamonds,
            },
        };
    }

    protected abstract EconomyTable.PowerUpBundleRow Choose(Call call);
}
