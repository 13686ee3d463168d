using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Garage;

/// <summary>How newcomers find the dealer and their second car.</summary>
public sealed class TourTests : DealerStory
{
    [Fact]
    public void Hints_point_at_the_dealer_and_at_the_first_purchase_once()
    {
        Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
        OpenGarage(isNewcomer: true);
        Assert.Same(Ui.BottomPanel.ShopButton, Ui.Tutorial.Target);
        Earn();
        OpenDealer();
        Assert.Equal(SoftTutorialStep.Mission, Registry.SoftTutorialStep);
        Assert.Same(MainButton, Ui.Tutorial.Target);
        Click(MainButton);
        Assert.Null(Ui.Tutorial.Target);
        Click(Ui.ApprovePanel.NoButton);
        Ui.OnBackPressed();
        Wait(1);
        Assert.Null(Ui.Tutorial.Target);
    }

    [Fact]
    public void Hints_lead_to_the_first_race()
    {
        OpenGarage(isNewcomer: true);
        Assert.Same(MainButton, Ui.Tutorial.Target);
        Click(MainButton);
        Wait(1);
        Assert.Same(MainButton, Ui.Tutorial.Target);
        Registry.SoftTutorialStep = SoftTutorialStep.Mission;
        Wait(0.1f);
        Assert.Null(Ui.Tutorial.Target);
    }

    [Fact]
    public void The_tour_leads_to_the_second_car_and_its_upgrades_and_lets_the_player_go()
    {
        RemoteConfiguration.Receive("""{"Values": {"SoftTutorialActive": "0"}}""");
        Registry.TutorialStep = TutorialStep.LobbyMission;
        OpenGarage(isNewcomer: true);
        Earn();
        Click(MainButton);
        Assert.Equal(GarageScreen.Main, Ui.GarageScreen);

        OpenDealer();
        ChooseCar("Packrat");
        Click(MainButton);
        Assert.Same(Card("G6"), Ui.Tutorial.Target);
        ChooseCar("G6");
        Assert.Same(MainButton, Ui.Tutorial.Target);
        Buy();
        WaitUntil(() => Ui.GarageScreen == GarageScreen.Main && CurrentCar == "G6");
        Wait(1);
        Assert.True(Ui.Tutorial.IsAtUpgrade);
        Click(MainButton);
        Assert.Equal(GarageScreen.Main, Ui.GarageScreen);

        Click(Panel.PaintTabButton);
        Wait(0.5f);
        Assert.Same(Panel.UpgradeTabButton, Ui.Tutorial.Target);
        Click(Panel.UpgradeTabButton);
        Wait(0.5f);
        Assert.Same(Panel.UpgradePanel.FirstKey, Ui.Tutorial.Target);
        Click(Panel.UpgradePanel.FirstKey!);
        Wait(1);
        Assert.Null(Ui.Tutorial.Target);
        WaitUntil(() => !Ui.InTutorial);
        Assert.Equal(TutorialStep.MultiRace, Registry.TutorialStep);
        Click(MainButton);
        Assert.Equal(GarageScreen.ModeSelection, Ui.GarageScreen);
        Assert.Equal(0, Errors);
    }
}
