using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>Too few coins for a car: packs that are enough.</summary>
public sealed class NotEnough : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Cars, ShopTabType.Cars);

    protected override void Look(Player player)
    {
        base.Look(player);
        Ui.NotEnoughVirtualCurrencyOffer(diamond: false, 70_000);
        player.Wait(1);
    }
}
