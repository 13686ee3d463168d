/*
 * Opens the diamond page, starts a purchase in the practice shop and presses the buy button.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The play money was not enough.</summary>
public sealed class NotBought : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Store, ShopTabType.Diamond);

    protected override void Look(Player player)
    {
        base.Look(player);
        PracticeShop.Instance.InitiatePurchase("com.corvane.duneshift.diamondpack6");
        player.Wait(1);
        // The window has to be open by now, hence the wait after the purchase was started.
        PracticeShop.Instance.Window!.BuyButton.Click();
        player.Wait(1);
    }
}
