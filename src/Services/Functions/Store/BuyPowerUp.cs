/*
 * Wraps the price of one power-up in a bundle row with a count of 1, so that PowerUpSale charges
 * and delivers it like a bundle. A type without a price is refused.
 */
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells a single power-up.</summary>
internal sealed class BuyPowerUp : PowerUpSale<BuyPowerUpRequest>
{
    protected override EconomyTable.PowerUpBundleRow Choose(EconomyTable economy, BuyPowerUpRequest wish) =>
        economy.PowerUpPrices.TryGetValue(wish.PowerUpType, out var price)
            ? new EconomyTable.PowerUpBundleRow("", wish.PowerUpType, 1, price)
            : throw Refusal.BadRequest(RefusalReason.NotOnSale, $"There is no power-up {wish.PowerUpType}");
}
