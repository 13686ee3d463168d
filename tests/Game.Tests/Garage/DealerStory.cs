/*
 * Supplies the steps that tests about buying cars share, from login to the new car in the garage.
 * OpenGarage has to come first, since it loads the scene whose interface the other steps click on;
 * Earn provides money and level, OpenDealer and ChooseCar bring up a car, and Buy answers the
 * price question with yes. The properties are evaluated on each access, so they keep no reference
 * across scene loads.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Garage;

/// <summary>A player who buys cars.</summary>
public abstract class DealerStory(string? catalogues = null) : GarageStory(catalogues)
{
    protected const int SecondCarPrice = 5000;

    protected static CarsPanel Cars => Ui.BottomPanel.CarsPanel;

    protected static PriceButton MainButton => Ui.BottomPanel.NextButton;

    protected static CustomizationPanel Panel => Ui.CustomizationPanel;

    protected static string? CurrentCar => GarageManager.Instance?.CurrentCar?.Object.Name;

    protected void OpenGarage(bool isNewcomer = false)
    {
        Services.LogIn();
        MissionManager.Instance.Pull();
        VehicleRepository.Instance.AiCarRepository.Clear();
        Registry.ConsentAccepted = true;
        Registry.TutorialShown = Registry.SoftCarBuyClicked = !isNewcomer;
        GarageScene.Register();
        RaceScene.Register();
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => CurrentCar != null);
        // Wait until the greeting has disappeared.
        Wait(5);
    }

    /// <summary>Earns enough for the second car, and reaches the level at which it is sold.</summary>
    protected void Earn()
    {
        // The old score is kept so that the claim below waits until the new one has arrived.
        var xp = OnlineServicePF.MyXp;
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { score = 9000, vehicleIndex = 1, distance = 9000, overtakes = 200, maxSpeedKmh = 180 });
        // Claim the reward of the new level.
        Services.Host.StepUntil(() => OnlineServicePF.MyXp > xp, 10);
        OnlineServicePF.ClaimLevel2(1, (_, _, _, _) => { });
        Wait(1);
        Assert.True(OnlineServicePF.Coins >= SecondCarPrice && OnlineServicePF.MyLevel > 1);
    }

    protected void OpenDealer()
    {
        Click(Ui.BottomPanel.ShopButton);
        WaitUntil(() => GarageManager.Instance!.CarDealer != null);
        Wait(1);
    }

    protected void ChooseCar(string name)
    {
        Click(Card(name));
        Wait(1);
        Assert.Equal(name, CurrentCar);
    }

    /// <summary>
    /// Throws if no card has that name, as for a car that is already owned and has left the strip.
    /// </summary>
    protected static CarPanelItem Card(string name) => Cars.Cars.First(card => card.CarRepoItem.CarName == name);

    protected void Buy()
    {
        // Doesn't check that the purchase succeeded, because it also serves tests in which it
        // fails or stays open.
        Click(MainButton);
        Wait(0.5f);
        Click(Ui.ApprovePanel.YesButton);
        Wait(0.5f);
    }

    /// <summary>Watches a new car's entrance to the end: a press would only skip it.</summary>
    protected void SeeNewCar()
    {
        // Without this first wait, the second would pass at once if the entrance hadn't begun yet.
        WaitUntil(() => Ui.CarEntrance.Shown);
        WaitUntil(() => !Ui.CarEntrance.Shown);
    }
}
