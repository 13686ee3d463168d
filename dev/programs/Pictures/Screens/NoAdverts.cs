/*
 * Lets the base open the shop's car page first, then opens the popup over it and waits.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The offer to remove adverts.</summary>
public sealed class NoAdverts : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Cars, ShopTabType.Cars);

    protected override void Look(Player player)
    {
        base.Look(player);
        Ui.NoAdsPopup.UpdatePanel(true);
        player.Wait(1);
    }
}
