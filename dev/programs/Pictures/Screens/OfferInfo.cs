/*
 * Opens the store's special page through the base, then clicks the info area of the item in the
 * first panel of the list.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>What is in the special offer.</summary>
public sealed class OfferInfo : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Store, ShopTabType.Special);

    protected override void Look(Player player)
    {
        base.Look(player);
        ((SpecialPanel)Ui.ShopMainPanel.ShopPanel.PanelList[0]).SpecialItem.InfoRect.Click();
        player.Wait(1);
    }
}
