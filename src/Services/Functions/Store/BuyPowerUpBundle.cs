/*
 * Finds the bundle by its id in the economy table and leaves payment and delivery to PowerUpSale;
 * an unknown id is refused before anything is spent.
 */
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells several power-ups for less.</summary>
internal sealed class BuyPowerUpBundle : PowerUpSale<BuyPowerUpBundleRequest>
{
    protected override EconomyTable.PowerUpBundleRow Choose(EconomyTable economy, BuyPowerUpBundleRequest wish) =>
        Array.Find(economy.PowerUpBundles.Bundles, bundle => bundle.Id == wish.Id)
        ?? throw Refusal.BadRequest(RefusalReason.NotOnSale, $"There is no bundle \"{wish.Id}\"");
}
