using System.Text.Json.Nodes;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Race;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Garage;

/// <summary>The tour that leads new players to the dealer and their second car.</summary>
public sealed class TourTests : DealerStory
{
    [Fact]
    public void Hints_point_at_the_dealer_and_at_the_first_purchase_once()
    {
        Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
        OpenGarage(isNewcomer: true);
        // All cars are still locked. So are duels, at which the player has only had a look.
        Assert.Same(MainButton, Ui.Tutorial.Target);
        Registry.LastSelectedMode = (int)GameMode.MultiRandom;
        Click(MainButton);
        Wait(1);
        Assert.Equal((MainButton, RaceKind.Endless), (Ui.Tutorial.Target, RaceContext.Kind));
        Ui.OnBackPressed();
        Wait(1);
        Earn();
        Assert.Same(Ui.BottomPanel.ShopButton, Ui.Tutorial.Target);
        Assert.Same(Ui.BottomPanel.ShopButton, Focus.Suggested);
        OnlineServicePF.SetCurrency(Currency.Coins, SecondCarPrice - 1);
        OpenDealer();
        Assert.Equal(SoftTutorialStep.Mission, Registry.SoftTutorialStep);
        Assert.Null(Ui.Tutorial.Target);
        OnlineServicePF.SetCurrency(Currency.Coins, SecondCarPrice);
        Wait(0.5f);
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
        // The button reaches the window's edge, but the frame around it stays inside.
        var frame = Ui.Tutorial.Children.OfType<Spotlight>().Single();
        Assert.InRange(frame.CanvasPosition.X + frame.Extent.X / 2, 0, frame.Parent!.Extent.X);
        // The celebration of a level covers the button.
        OnlineServicePF.UpdateScore(new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
        WaitUntil(() => Ui.LevelUpPanel.Shown);
        Wait(0.5f);
        Assert.Null(Ui.Tutorial.Target);
        Press(Key.Enter);
        Wait(1);
        Click(MainButton);
        Wait(1);
        Assert.Same(MainButton, Ui.Tutorial.Target);
        Registry.SoftTutorialStep = SoftTutorialStep.Mission;
        Wait(0.1f);
        Assert.Null(Ui.Tutorial.Target);
    }

    [Fact]
    public void A_hint_gives_way_to_what_keys_have_marked()
    {
        OpenGarage(isNewcomer: true);
        var hint = Ui.Tutorial.Children.OfType<Spotlight>().Single();
        // The main button is marked without a frame.
        Press(Key.Up);
        Assert.Equal((MainButton, 1), (Focus.Current, hint.Alpha));
        Press(Key.Up);
        Assert.Equal((false, 0), (Focus.Current == MainButton, hint.Alpha));
        // Who takes the mouse instead sees it again.
        Click(Ui.Tutorial);
        Assert.Equal((null, 1), (Focus.Current, hint.Alpha));
    }

    [Fact]
    public void The_tour_leads_from_the_first_reward_to_the_second_car_and_its_upgrades_and_lets_the_player_go()
    {
        RemoteConfiguration.Receive(new("", new JsonObject { ["SoftTutorialActive"] = "0" }));
        Registry.TutorialStep = TutorialStep.LobbyMission;
        OpenGarage(isNewcomer: true);
        Click(MainButton);
        Assert.Equal((GarageScreen.Main, true), (Ui.GarageScreen, Ui.Tutorial.IsAtMission));
        CollectRewards();
        Earn();
        Click(MainButton);
        Assert.Equal((GarageScreen.Main, true), (Ui.GarageScreen, Ui.Tutorial.IsAtDealer));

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
        WaitUntil(() => Ui.Tutorial.Target == MainButton);
        Assert.Equal((true, false, 0), (Ui.Tutorial.IsAtRace, Panel.Shown, Errors));
    }

    [Fact]
    public void The_tour_goes_on_with_a_car_whose_purchase_got_no_answer()
    {
        RemoteConfiguration.Receive(new("", new JsonObject { ["SoftTutorialActive"] = "0" }));
        Registry.TutorialStep = TutorialStep.CarDealer;
        OpenGarage(isNewcomer: true);
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Services.LosesAnswers = true;
        Buy();
        Services.LosesAnswers = false;
        WaitUntil(() => Inventory.Instance.IsCarOwned("G6"));
        Press(Key.Escape);
        WaitUntil(() => Ui.GarageScreen == GarageScreen.Main && CurrentCar == "G6");
        Wait(1);
        Assert.True(Ui.Tutorial.IsAtUpgrade);
    }

    [Fact]
    public void The_tour_ends_with_a_race_against_somebody_a_reward_and_a_name()
    {
        RemoteConfiguration.Receive(new("", new JsonObject { ["SoftTutorialActive"] = "0" }));
        Registry.TutorialStep = TutorialStep.MultiRace;
        OpenGarage(isNewcomer: true);
        for (var presses = 0; presses < 3; presses++)
        {
            Assert.Same(MainButton, Ui.Tutorial.Target);
            // No other mode can be chosen during the tour.
            if (Ui.GarageScreen == GarageScreen.ModeSelection) Ui.GameModePanel.OnModePressed((int)GameMode.Single);
            Click(MainButton);
            Wait(1);
        }

        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        // Enough for a level.
        OnlineServicePF.UpdateScore(new UpdateScoreParams { score = 9000, vehicleIndex = 1, distance = 9000, overtakes = 200, maxSpeedKmh = 180 });
        Scene.Current.Add("Driver").Add<CarefulDriver>().UsesNitro = true;
        var result = IngameUI.Instance!.MultiResultPanel;
        for (var i = 0; i < 3 && !Services.Host.StepUntil(() => result.Shown, 4000); i++) { }
        Assert.Equal((true, false), (result.Shown, result.RematchButton.Shown));
        WaitUntil(() => IngameUI.Instance.LevelUpPanel.Shown);
        Wait(0.5f);
        Press(Key.Enter);
        Wait(1);
        Assert.Equal(TutorialStep.NicknameAsk, Registry.TutorialStep);
        Press(Key.Enter);

        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
        // No other window opens while there are rewards to collect.
        Wait(3);
        Assert.Equal((false, false), (Ui.MissionPanel.Closed, Ui.NicknamePanel.Shown));
        Press(Key.Escape);
        WaitUntil(() => Ui.NicknamePanel.Shown);
        Ui.NicknamePanel.Input.Text = "";
        Type("Al");
        Press(Key.Enter);
        Wait(0.5f);
        Assert.True(Ui.NicknamePanel.Shown);
        Type("ex");
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal(
            (false, "Alex", TutorialStep.Completed, true),
            (Ui.NicknamePanel.Shown, OnlineServicePF.DisplayName, Registry.TutorialStep, Registry.TutorialShown));
        Assert.Equal(0, Errors);
    }

    [Fact]
    public void Hints_lead_from_the_first_race_to_a_second_car_a_reward_and_an_upgrade()
    {
        OpenGarage(isNewcomer: true);
        for (var presses = 0; presses < 3; presses++)
        {
            Assert.Same(MainButton, Ui.Tutorial.Target);
            Click(MainButton);
            Wait(1);
        }

        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        GameManager.Instance!.FinishGame();
        Wait(6);
        Press(Key.Escape);
        WaitUntil(() => CurrentCar != null);
        Wait(5);
        Earn();
        Assert.Same(Ui.BottomPanel.ShopButton, Ui.Tutorial.Target);
        OpenDealer();
        ChooseCar("G6");
        Buy();
        SeeNewCar();
        CollectRewards();
        Assert.Same(Panel.UpgradePanel.FirstKey, Ui.Tutorial.Target);
        // Enter must not spend coins for somebody who only wants to go on.
        Assert.Same(MainButton, Focus.Suggested);
        // Nor must a second press on the reward.
        Click(Ui.Tutorial.Target!);
        Assert.NotNull(Ui.Tutorial.Target);
        Wait(1);
        Click(Ui.Tutorial.Target!);
        Wait(1);
        Assert.Equal((SoftTutorialStep.Completed, true, null), (Registry.SoftTutorialStep, Registry.TutorialShown, Ui.Tutorial.Target));
        Assert.Equal(0, Errors);
    }

    [Fact]
    public void Hints_skip_a_reward_that_was_collected_early_and_a_dealer_found_through_the_shop()
    {
        Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
        OpenGarage(isNewcomer: true);
        Earn();
        Click(Ui.MissionPanel.CloseHandle);
        Wait(0.5f);
        while (!Ui.MissionPanel.Closed)
        {
            Click(Ui.MissionPanel.WayToReward!);
            Wait(1);
        }

        Assert.Same(Ui.BottomPanel.ShopButton, Ui.Tutorial.Target);
        Click(Ui.TopPanel.MoreGold);
        Wait(1);
        Click(Ui.ShopMainPanel.MainTabPanel.MainTabs[ShopType.Cars]);
        WaitUntil(() => GarageManager.Instance!.CarDealer != null);
        Wait(1);
        ChooseCar("G6");
        Buy();
        WaitUntil(() => Ui.GarageScreen == GarageScreen.Main && CurrentCar == "G6");
        Wait(1);
        Assert.Same(Panel.UpgradePanel.FirstKey, Ui.Tutorial.Target);
    }

    [Fact]
    public void Nobody_who_has_bought_a_car_on_another_device_is_shown_how()
    {
        OpenGarage(isNewcomer: true);
        Earn();
        OnlineServicePF.BuyItem("G6", SecondCarPrice, 0, OnlineServicePF.BuyItemPaymentType.Currency);
        OnlineServicePF.SetCurrency(Currency.Coins, 1_000_000);
        WaitUntil(() => Inventory.Instance is { Coins: 1_000_000, OwnedCars.Count: 2 });
        SeeNewCar();
        OpenDealer();
        Assert.Equal((false, null), (MainButton.Locked, Ui.Tutorial.Target));
    }

    [Fact]
    public void Gifts_come_while_the_hints_wait_for_a_second_car()
    {
        Registry.SoftTutorialStep = SoftTutorialStep.Upgrade;
        Services.HasGiftToday = true;
        OpenGarage(isNewcomer: true);
        WaitUntil(() => Ui.GiftPanel.DailyPanel.Shown);
    }

    [Fact]
    public void Whoever_has_upgraded_a_car_before_the_hint_is_free_after_the_first_reward()
    {
        Registry.SoftTutorialStep = SoftTutorialStep.Mission;
        OpenGarage(isNewcomer: true);
        Earn();
        Click(Panel.UpgradePanel.FirstKey!);
        Wait(6);
        Assert.False(Registry.TutorialShown);
        CollectRewards();
        Assert.Equal((SoftTutorialStep.Completed, true), (Registry.SoftTutorialStep, Registry.TutorialShown));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_rewards_can_all_be_collected_before_the_tour_goes_on(bool isFull)
    {
        if (isFull) RemoteConfiguration.Receive(new("", new JsonObject { ["SoftTutorialActive"] = "0" }));
        (Registry.TutorialStep, Registry.SoftTutorialStep) = (TutorialStep.LobbyMission, SoftTutorialStep.Mission);
        OpenGarage(isNewcomer: true);
        // Another way of steering pays a reward too.
        SettingsManager.Instance.SteeringMode = SteeringMode.Wheel;
        Wait(0.5f);
        PressTarget();
        foreach (var isLast in new[] { false, true })
        {
            Assert.IsType<GainButton>(Ui.Tutorial.Target);
            PressTarget();
            Assert.Equal((isLast, isLast), (Ui.MissionPanel.Closed, isFull ? Ui.Tutorial.IsAtDealer : Registry.SoftMissionClaimed));
        }

        void PressTarget()
        {
            // The full tour leaves nothing else to press, so one key is enough for all of it.
            if (isFull) Press(Key.Enter);
            else Click(Ui.Tutorial.Target!);
            Wait(1);
        }
    }

    [Fact]
    public void A_refused_reward_does_not_hold_the_tour()
    {
        RemoteConfiguration.Receive(new("", new JsonObject { ["SoftTutorialActive"] = "0" }));
        Registry.TutorialStep = TutorialStep.LobbyMission;
        OpenGarage(isNewcomer: true);
        Click(Ui.Tutorial.Target!);
        Wait(0.5f);
        Services.Reachable = false;
        Click(Ui.Tutorial.Target!);
        Wait(1);
        Assert.Equal((true, true), (Ui.MissionPanel.Closed, Ui.Tutorial.IsAtDealer));
    }

    /// <summary>Presses what the hints point at, up to the last reward.</summary>
    private void CollectRewards()
    {
        var coins = OnlineServicePF.Coins;
        do
        {
            Click(Ui.Tutorial.Target!);
            Wait(0.5f);
        }
        while (!Ui.MissionPanel.Closed);

        Assert.InRange(OnlineServicePF.Coins, coins + 300, int.MaxValue);
    }
}
