/*
 * Walks through the tutorial of the garage and keeps six views on the way. The missions come
 * first, then the dealer with a car that is looked at but not bought, then the player's own
 * garage, and at last the step towards a race. The order matters, because each part leaves the
 * screen from which the next one starts.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The tour of the first run, from the first reward to the dealer's car for newcomers, its upgrades and a race against somebody.</summary>
public sealed class Tour : GaragePicture
{
    protected override void Look(Player player)
    {
        RemoteConfiguration.Receive(new("", new JsonObject { ["SoftTutorialActive"] = "0" }));
        (Registry.TutorialStep, Registry.TutorialShown, IngarageUI.Instance!.InTutorial) = (TutorialStep.LobbyMission, false, false);
        OnlineServicePF.MyXp = 2000;
        IngarageUI.Instance.Tutorial.CheckTutorialShow();
        player.WaitUntil(() => !IngarageUI.Instance.InfoPanel.Shown);
        player.Wait(1);
        player.KeepView();
        IngarageUI.Instance.MissionPanel.OnClosePressed();
        player.Wait(0.5f);
        IngarageUI.Instance.MissionPanel.OnTabClick(2);
        player.Wait(0.5f);
        player.KeepView();
        IngarageUI.Instance.Tutorial.LeaveMissions();
        player.Wait(0.5f);
        player.KeepView();
        OnlineServicePF.GetUserInventory(OnlineServicePF.TriggerInventoryUpdated);
        IngarageUI.Instance.OnCarsPressed();
        player.WaitUntil(() => Garage.CarDealer != null);
        player.Wait(1);
        IngarageUI.Instance.BottomPanel.CarsPanel.Cars.First(card => card.CarRepoItem.CarName == "Packrat").Click();
        player.Wait(1);
        player.KeepView();
        IngarageUI.Instance.Tutorial.LeaveDealer(isBought: false);
        IngarageUI.Instance.OnBackPressed();
        // GoToCar needs the player's garage, which takes the dealer's place only some time after
        // going back.
        player.WaitUntil(() => Garage.UserGarage != null);
        // The car that the player owns according to the services.
        Garage.GoToCar("Prius");
        player.Wait(3);
        player.KeepView();
        // The steps in between are skipped by setting this one directly.
        Registry.TutorialStep = TutorialStep.MultiRace;
        IngarageUI.Instance.Tutorial.GoNextTutorial();
        player.Wait(3);
        player.KeepView();
    }
}
