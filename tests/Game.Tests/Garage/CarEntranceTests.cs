using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Catalogues;

namespace Duneshift.Game.Tests.Garage;

/// <summary>How a car that has just become the player's is presented.</summary>
public sealed class CarEntranceTests : DealerStory
{
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    [InlineData(Key.E)]
    [InlineData(Key.Escape)]
    [InlineData(null)]
    public void A_bought_car_is_presented_until_the_next_press_which_does_nothing_else(Key? key)
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Click(MainButton);
        Wait(0.5f);
        Click(Ui.ApprovePanel.YesButton);
        WaitUntil(() => Ui.CarEntrance.Shown);
        // Who presses twice to buy it still sees it.
        PressMain();
        Wait(1.5f);
        AssertPresented();
        PressMain();
        // Who presses Escape twice to skip it doesn't mean to leave the game.
        if (key == Key.Escape) Press(Key.Escape);
        Assert.Equal((false, GarageScreen.Main, 1, false), (Ui.CarEntrance.Shown, Ui.GarageScreen, Ui.BottomPanel.Alpha, Ui.ApprovePanel.IsOpen));
        Wait(1);
        // At other times E opens them.
        Assert.False(GarageManager.Instance!.CurrentCar!.IsInviting);
        if (key is Key.Escape or Key.E) return;
        PressMain();
        Assert.Equal(GarageScreen.ModeSelection, Ui.GarageScreen);
        Press(Key.Escape);
        Wait(5);
        Assert.False(Ui.CarEntrance.Shown);

        void PressMain()
        {
            if (key is { } pressed) Press(pressed);
            else Click(MainButton);
        }
    }

    [Fact]
    public void A_car_that_comes_during_an_entrance_has_its_own()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Buy();
        AssertPresented();
        Wait(1.5f);
        Receive("Packrat");
        WaitUntil(() => CurrentCar == "Packrat");
        Wait(0.1f);
        AssertPresented("Packrat");
        Assert.Equal("PACKRAT", Ui.CarEntrance.Title.Text);
    }

    [Fact]
    public void Cars_that_come_together_are_presented_one_after_the_other_and_then_what_they_have_completed()
    {
        OpenGarage();
        Receive("G6", "Packrat");
        AssertPresented();
        WaitUntil(() => CurrentCar == "Packrat");
        AssertPresented("Packrat");
        WaitUntil(() => !Ui.CarEntrance.Shown);
        Assert.False(Ui.MissionNotifPanel.Shown);
        // Owning two cars.
        WaitUntil(() => Ui.MissionNotifPanel.IsOpen);
    }

    [Fact]
    public void An_entrance_for_which_the_player_had_no_time_comes_after_the_race()
    {
        OpenGarage();
        Ui.TopPanel.OnSettingsPressed();
        Receive("G6");
        Wait(1);
        Assert.False(Ui.CarEntrance.Shown);
        RaceContext.Choose(RaceKind.Endless);
        SceneLoader.Load(GameManager.RaceSceneName);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        SceneLoader.Load(GarageScene.Name);
        AssertPresented();
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_car_that_takes_long_to_arrive_is_presented_when_the_player_is_there_or_else_at_the_next_visit(bool turnsToAnother, bool comesBack)
    {
        var car = VehicleRepository.Instance.GetCarInfo("Perihelion")!;
        PackStore.BytesPerSecond = 1;
        OpenGarage();
        Receive(car.CarName);
        WaitUntil(() => CurrentCar == car.CarName);
        OpenDealer();
        Press(Key.Escape);
        Wait(3);
        Assert.Equal((car.CarName, false, false), (CurrentCar, car.Ready, Ui.CarEntrance.Shown));
        if (turnsToAnother)
        {
            Receive("G6");
            AssertPresented();
            WaitUntil(() => !Ui.CarEntrance.Shown);
            GarageManager.Instance!.GoToCar(Registry.FirstCar);
            // As after every purchase.
            OnlineServicePF.TriggerInventoryUpdated();
            Wait(3);
        }

        VehicleRepository.Instance.Cancel(car.CarName);
        Deliveries.WaitUntil(Services.Host, () => car.Progress == null);
        PackStore.BytesPerSecond = 100_000_000;
        VehicleRepository.Instance.DownloadVehicle(car.CarName);
        Deliveries.WaitUntil(Services.Host, () => car.Ready);
        if (turnsToAnother)
        {
            Wait(3);
            Assert.Equal((Registry.FirstCar, false), (CurrentCar, Ui.CarEntrance.Shown));
            if (comesBack) GarageManager.Instance!.GoToCar(car.CarName);
            else SceneLoader.Load(GarageScene.Name);
            Wait(0.1f);
        }

        AssertPresented(car.CarName);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Cars_that_take_long_to_arrive_leave_the_player_at_the_one_chosen_meanwhile(bool hasRaced)
    {
        PackStore.BytesPerSecond = 1;
        OpenGarage();
        Receive("Perihelion", "Noctule");
        WaitUntil(() => CurrentCar == "Perihelion");
        GarageManager.Instance!.GoToCar(Registry.FirstCar);
        if (hasRaced) SceneLoader.Load(GarageScene.Name);
        // As after every purchase.
        else OnlineServicePF.TriggerInventoryUpdated();
        Wait(3);
        Assert.Equal(Registry.FirstCar, CurrentCar);
    }

    [Fact]
    public void A_new_car_shows_its_front_above_its_name_however_the_last_one_was_turned()
    {
        OpenGarage();
        Earn();
        Input.Send(new InputEvent(InputKind.KeyDown, Key.D));
        Wait(1.5f);
        Input.Send(new InputEvent(InputKind.KeyUp, Key.D));
        Receive("SunspearZenith");
        AssertPresented("SunspearZenith");
        var car = GarageManager.Instance!.CurrentCar!;
        var camera = GarageManager.Instance.Cameras.Main;
        var (name, plate) = (Ui.CarEntrance.Title, car.RegistrationPlates.MaxBy(plate => plate!.Position.Z * car.Object.Forward.Z)!);
        WaitUntil(() => name.Parent!.Alpha > 0);
        for (; name.Parent!.Alpha == 1; Wait(0.1f))
        {
            Assert.InRange(Vector3.Dot(Vector3.Normalize(camera.Object.Position - car.Position), car.Object.Forward), 0.6f, 1);
            Assert.InRange(name.TextExtent.X * name.Scale.X, 0, Canvas.UnitsAcross);
            var top = Hands.MiddleOf(name).Y - name.FontSize * name.Scale.Y * 0.37f * Canvas.PixelsPerUnit;
            Assert.InRange(camera.ToScreen(plate.Position)!.Value.Y, 0, top);
        }
    }

    [Fact]
    public void A_car_that_was_won_in_a_race_is_presented_at_home_once()
    {
        OpenGarage();
        Earn();
        RaceContext.Choose(RaceKind.Endless);
        SceneLoader.Load(GameManager.RaceSceneName);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        OnlineServicePF.BuyItem("G6", SecondCarPrice, 0, OnlineServicePF.BuyItemPaymentType.Currency, () => { }, () => { });
        WaitUntil(() => Inventory.Instance.IsCarOwned("G6"));
        SceneLoader.Load(GarageScene.Name);
        AssertPresented();
        Wait(0.5f);
        // It is only skipped.
        Press(Key.Escape);
        Assert.Equal((false, false), (Ui.CarEntrance.Shown, Ui.ApprovePanel.IsOpen));

        SceneLoader.Load(GarageScene.Name);
        Wait(3);
        Assert.Equal(("G6", false), (CurrentCar, Ui.CarEntrance.Shown));
    }

    [Fact]
    public void The_car_of_the_seventh_gift_is_presented_in_place_of_its_picture()
    {
        Services.HasGiftToday = true;
        Services.LogIn();
        for (var day = 0; day < 6; day++)
        {
            OnlineServicePF.ClaimLandingDailyReward(_ => { });
            Wait(0.1f);
            Services.Time.Pass(TimeSpan.FromHours(24.1));
        }

        Services.LogIn();
        ComeHome();
        WaitUntil(() => Ui.GiftPanel.Shown);
        Wait(1);
        Press(Key.Enter);
        AssertPresented("Longshadow");
        Assert.False(Ui.GiftReveal.Shown);
    }

    [Fact]
    public void Cars_from_another_device_are_not_new()
    {
        OpenGarage();
        Earn();
        OnlineServicePF.BuyItem("G6", SecondCarPrice, 0, OnlineServicePF.BuyItemPaymentType.Currency, () => { }, () => { });
        WaitUntil(() => Inventory.Instance.IsCarOwned("G6"));
        Services.StartGame("another device");
        GarageScene.Register();
        Registry.TutorialShown = true;
        SceneLoader.Load(GarageScene.Name);
        Wait(1);
        Services.LogIn();
        WaitUntil(() => CurrentCar == "G6");
        Wait(1);
        Assert.False(Ui.CarEntrance.Shown);
    }

    private static void Receive(params ReadOnlySpan<string> cars)
    {
        foreach (var car in cars) OnlineServicePF.AddOwnedVehicle(new OwnedVehicle(car));
        OnlineServicePF.TriggerInventoryUpdated();
    }

    private void AssertPresented(string car = "G6")
    {
        WaitUntil(() => GarageManager.Instance is { UserGarage: not null } && Ui.CarEntrance.Shown);
        Assert.Equal((car, 0), (CurrentCar, Ui.BottomPanel.Alpha));
    }
}
