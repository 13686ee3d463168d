/*
 * Opens the shop's gold tab through the base class, then begins a purchase to bring up the
 * practice shop's window.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The practice shop's window before a payment.</summary>
public sealed class Checkout : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Store, ShopTabType.Gold);

    protected override void Look(Player player)
    {
        base.Look(player);
        PracticeShop.Instance.InitiatePurchase("com.corvane.duneshift.pack3");
        player.Wait(1);
    }
}
