/*
 * Opens the shop on its cars through the base.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The shop's first page: the dealer's cars.</summary>
public sealed class ShopCars : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Cars, ShopTabType.Cars);

    protected override void Look(Player player)
    {
        base.Look(player);
        // The page can be open before the dealer exists, so the dealer itself is waited for.
        player.WaitUntil(() => Garage.CarDealer != null);
        player.Wait(1);
    }
}
