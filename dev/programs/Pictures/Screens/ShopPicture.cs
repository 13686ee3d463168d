/*
 * Opens one page of the shop for a player with fixed experience and money. A subclass names the
 * page in Page, and either leaves Look as it is or calls it first and then acts on the open shop.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>A page of the shop, seen by a player with some money.</summary>
public abstract class ShopPicture : GaragePicture
{
    protected static IngarageUI Ui => IngarageUI.Instance!;

    protected abstract (ShopType Type, ShopTabType Tab) Page { get; }

    protected override void Look(Player player)
    {
        Registry.SoftCarBuyClicked = Registry.SoftCarDealerClicked = Registry.TutorialShown = true;
        OnlineServicePF.MyXp = 20_000;
        (OnlineServicePF.Coins, OnlineServicePF.Diamonds) = (23_450, 50);
        // The amounts were set directly, so the interface is told to show them.
        Ui.RefreshGUI();
        player.WaitUntil(() => !Ui.InfoPanel.Shown);
        Ui.ChangeShopScreen(Page.Type, Page.Tab);
        player.Wait(1);
    }
}
