/*
 * Shows a purchase in two halves that don't depend on each other. The question is opened and
 * answered with no; then the car is put straight into the inventory, and leaving the shop leads to
 * its entrance.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>A car is bought: the question, and the new car's entrance at the player's home.</summary>
public sealed class NewCar : GaragePicture
{
    private static IngarageUI Ui => IngarageUI.Instance!;

    public override int Columns => 3;

    protected override void Look(Player player)
    {
        Registry.SoftCarBuyClicked = Registry.SoftCarDealerClicked = Registry.TutorialShown = true;
        player.WaitUntil(() => !Ui.InfoPanel.Shown);
        Ui.OnCarsPressed();
        player.WaitUntil(() => Garage.CarDealer != null);
        player.Wait(1);
        Ui.BottomPanel.CarsPanel.Cars.First(card => card.CarRepoItem.CarName == "Nightjar").Click();
        player.Wait(1.5f);
        // The callback is empty because nothing is paid here: the car comes from AddOwnedVehicle
        // below.
        Ui.AskToPay("Nightjar", "ID_DoYouWantoBuyFor", 5000, inDiamonds: false, () => { });
        player.Wait(0.5f);
        player.KeepView();
        Ui.ApprovePanel.OnNoPressed();
        player.Wait(0.1f);
        OnlineServicePF.AddOwnedVehicle(new OwnedVehicle("Nightjar"));
        OnlineServicePF.TriggerInventoryUpdated();
        Ui.Screens.GoBackFrom(GarageScreen.Shop);
        player.WaitUntil(() => Ui.CarEntrance.Shown);
        // The dark, the lamps, the light, and the menus again.
        foreach (var pause in new[] { 0.2f, 0.6f, 0.3f, 0.9f, 1.4f })
        {
            // The pauses add up, so the five views fall at about 0.2, 0.8, 1.1, 2.0 and 3.4 after
            // the entrance is shown.
            player.Wait(pause);
            player.KeepView();
        }
    }
}
