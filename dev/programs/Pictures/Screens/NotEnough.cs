using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The offer of coins when the player can't afford a car.</summary>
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
