using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The store's page of fuel with a tank that is half empty, and what follows a refill.</summary>
public sealed class ShopFuel : ShopPicture
{
    protected override (ShopType Type, ShopTabType Tab) Page => (ShopType.Store, ShopTabType.Consumable);

    protected override void Look(Player player)
    {
        base.Look(player);
        OnlineServicePF.Fuel.UpdateFuelLocally(12);
        player.Wait(1);
        player.KeepView();
        Ui.ShopMainPanel.ShopPanel.FuelPanel.FuelStoreItems[0].ClaimButton.Click();
        player.WaitUntil(() => Ui.SpecialFuelOfferPanel.Shown);
        player.Wait(2);
        player.KeepView();
    }
}
