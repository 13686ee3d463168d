using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The strip of the player's cars, and what the dealer sells: for coins, in two versions, locked, and tried on the road.</summary>
public sealed class Dealer : GaragePicture
{
    protected override void Look(Player player)
    {
        Registry.SoftCarBuyClicked = Registry.SoftCarDealerClicked = Registry.TutorialShown = true;
        OnlineServicePF.MyXp = 20_000;
        player.WaitUntil(() => !IngarageUI.Instance!.InfoPanel.Shown);
        player.Wait(1);
        player.KeepView();
        // Restore a new player's inventory, so that the dealer offers all cars.
        OnlineServicePF.GetUserInventory(OnlineServicePF.TriggerInventoryUpdated);
        IngarageUI.Instance!.OnCarsPressed();
        player.WaitUntil(() => Garage.CarDealer != null);
        player.Wait(1);
        foreach (var car in new[] { "Nightjar", "Thornback", "Perihelion" })
        {
            Choose(car);
            player.Wait(1);
            player.KeepView();
        }
    }

    private static void Choose(string car) =>
        IngarageUI.Instance!.BottomPanel.CarsPanel.Cars.First(card => card.CarRepoItem.CarName == car).Click();
}
