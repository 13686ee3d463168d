using Duneshift.Services.Players;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells a single power-up.</summary>
internal sealed class BuyPowerUp : PowerUpSale
{
    protected override EconomyTable.PowerUpBundleRow Choose(Call call)
    {
        var type = call.Arguments<Values>().PowerUpType;
        return call.Tables.Economy.PowerUpPrices.TryGetValue(type, out var price)
            ? new EconomyTable.PowerUpBundleRow("", type, 1, price)
            : throw Refusal.BadRequest("NotOnSale", $"There is no power-up {type}");
    }

    private sealed record Values(PowerUp PowerUpType);
}
