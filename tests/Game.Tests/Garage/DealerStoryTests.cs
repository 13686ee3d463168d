/*
 * Plays purchases and test drives through the interface, with clicks, key presses and waits, and
 * compares what is shown with what the backend and the inventory hold. A purchase test typically
 * runs OpenGarage, Earn and OpenDealer, then chooses and buys; tests about cars that are out of
 * reach leave out Earn. Services can lose answers and BackendClient.SecondsOnTheWay delays them,
 * so the moment at which a test sets them decides which requests are affected. Race and
 * VisitDealerOnTheWayToARace cover the ways into a race.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Store;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Garage;

/// <summary>Buying and trying cars, played with the pointer against real services.</summary>
public sealed class DealerStoryTests : DealerStory
{
    [Fact]
    public void The_second_car_is_bought_the_third_one_tried_and_all_is_kept()
    {
        OpenGarage();
        Earn();
        // Taken after earning, so that later sums need no fixed income: the purchase must leave
        // coins - 5000, and the interrupted duel takes its stake from that.
        var coins = OnlineServicePF.Coins;
        OpenDealer();
        ChooseCar("G6");
        Buy();
        SeeNewCar();
        Assert.Equal((GarageScreen.Main, "G6"), (Ui.GarageScreen, Cars.SelectedCar?.CarRepoItem.CarName));
        Assert.Equal((coins - SecondCarPrice, coins - SecondCarPrice), (OnlineServicePF.Coins, Ui.TopPanel.UserGold.Value));

        OpenDealer();
        Assert.DoesNotContain(Cars.Cars, card => card.CarRepoItem.CarName == "G6");
        ChooseCar("Packrat");
        Click(Ui.BottomPanel.AdButton);
        Assert.True(AdManager.Instance.IsShowing);
        WaitUntil(() => !AdManager.Instance.IsShowing);
        Wait(0.5f);
        // Once the video has been watched the button carries no price, and its next click starts
        // the test drive instead of a purchase.
        Assert.Null(MainButton.Price);
        // The player has only looked at this locked map.
        GameManager.MapName = "Map4";
        Click(MainButton);
        Assert.True(Ui.SinglePlayerLoadingPanel.Shown);
        // Race() is evaluated first and waits until the race is running, so mode and map are read
        // during the test drive. The map must be the default one although Map4 was set just
        // before.
        Assert.Equal(("Packrat", true, MapRepository.DefaultMap), (Race(), GameManager.IsTestDriveMode, GameManager.MapName));

        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        IngameUI.Instance!.GoToGarage(showAd: false);
        WaitUntil(() => CurrentCar != null);
        Wait(1);
        Assert.Equal(1, OnlineServicePF.CareerTestDriveCount);
        Assert.DoesNotContain("Packrat", Inventory.Instance.OwnedCars);
        Assert.Equal("G6", CurrentCar);
        // Two clicks lead to the choice of the map and the third starts the race; the pauses let
        // each screen arrive.
        for (var i = 0; i < 3; i++)
        {
            Click(MainButton);
            Wait(0.8f);
        }

        Assert.Equal(("G6", false), (Race(), GameManager.IsTestDriveMode));
        Assert.Equal(0, Errors);

        // Read before the restart, because the balance expected after it is coins - 5000 - stake.
        var stake = OnlineServicePF.Rooms.ROOMS[0].LoseCO;
        Services.StartGame();
        OpenGarage();
        // The duel was interrupted by the end of the game.
        Assert.Equal(("G6", coins - SecondCarPrice - stake), (CurrentCar, OnlineServicePF.Coins));
        Assert.Equal(["Prius", "G6"], Inventory.Instance.OwnedCars);
    }

    [Fact]
    public void After_a_kill_the_next_visit_begins_at_the_car_just_bought()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Buy();
        // Waits only until the car stands in the player's own garage, not for the end of its
        // entrance, so the restart comes soon after the purchase.
        WaitUntil(() => GarageManager.Instance!.UserGarage != null && CurrentCar == "G6");
        Wait(1);
        Services.StartGame();
        OpenGarage();
        Assert.Equal("G6", CurrentCar);
    }

    [Fact]
    public void A_car_can_still_be_bought_after_the_video_for_a_test_drive()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Click(Ui.BottomPanel.AdButton);
        WaitUntil(() => !AdManager.Instance.IsShowing);
        Wait(0.5f);
        // The main button now stands for the test drive, so the purchase has to go through the
        // separate BuyButton.
        Click(Ui.BottomPanel.BuyButton);
        Wait(0.5f);
        Click(Ui.ApprovePanel.YesButton);
        WaitUntil(() => GarageManager.Instance!.UserGarage != null && CurrentCar == "G6");
    }

    [Fact]
    public void With_keys_the_next_press_after_the_video_starts_the_test_drive()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Press(Key.Up);
        Focus.Set(Ui.BottomPanel.AdButton);
        Press(Key.Enter);
        Assert.True(AdManager.Instance.IsShowing);
        // Who leaves it with two quick presses doesn't want to see it again.
        SkipVideo();
        Press(Key.Enter);
        Assert.False(AdManager.Instance.IsShowing);
        Wait(1);
        // A second later the same key counts again: this press shows the video, which is now
        // watched to its end, and the next one starts the test drive.
        Press(Key.Enter);
        WaitUntil(() => !AdManager.Instance.IsShowing);
        Wait(1);
        Press(Key.Enter);
        WaitUntil(() => GameManager.Instance != null);
        Assert.True(GameManager.IsTestDriveMode);
    }

    [Fact]
    public void However_slow_the_services_are_the_way_home_from_the_dealer_ends_at_the_new_car()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        // Set only now, so that login and dealer open at normal speed. Buy waits about one second
        // in all, so it returns while the answer is still on its way.
        BackendClient.SecondsOnTheWay = 3;
        Buy();
        WaitUntil(() => Ui.GarageScreen == GarageScreen.Main);
        Wait(0.5f);
        Assert.Equal("G6", CurrentCar);
    }

    [Fact]
    public void A_purchase_whose_answer_got_lost_is_paid_once_and_shown_when_it_is_known()
    {
        OpenGarage();
        Earn();
        var coins = OnlineServicePF.Coins;
        OpenDealer();
        ChooseCar("G6");
        Services.LosesAnswers = true;
        Buy();
        Assert.Equal(Localization.Localize("ID_PurchaseUnclear"), Ui.InfoPanel.InfoText.Text);
        // Until an answer arrives, the player stays in the shop, and balance and inventory remain
        // as they were.
        Assert.Equal((GarageScreen.Shop, coins), (Ui.GarageScreen, OnlineServicePF.Coins));
        Assert.DoesNotContain("G6", Inventory.Instance.OwnedCars);

        Services.LosesAnswers = false;
        // The player simply tries again. Both attempts together may cost one price only, hence
        // coins - 5000 at the end.
        Buy();
        WaitUntil(() => GarageManager.Instance!.UserGarage != null && CurrentCar == "G6");
        Assert.Contains("G6", Inventory.Instance.OwnedCars);
        Assert.Equal(coins - SecondCarPrice, OnlineServicePF.Coins);
    }

    [Fact]
    public void No_car_is_sold_before_its_price_is_known()
    {
        // The assignment inside the lambda switches the loss on for getCatalogItems and off for
        // other requests, so login works but prices stay unknown. It must be in place before
        // OpenGarage logs in.
        Services.Meanwhile = request => Services.LosesAnswers = request == "getCatalogItems";
        OpenGarage();
        OpenDealer();
        Click(MainButton);
        Assert.False(Ui.ApprovePanel.IsOpen);
        (Services.Meanwhile, Services.LosesAnswers) = (null, false);
        // Nothing is clicked here: the price has to turn up by itself once answers get through
        // again.
        WaitUntil(() => MainButton.Price != null);
        Assert.True(MainButton.Usable);
    }

    [Fact]
    public void A_car_whose_price_has_changed_since_the_login_is_bought_at_the_second_try()
    {
        OpenGarage();
        Earn();
        // Makes the client believe in 4999 while the shop still asks 5000. The first attempt
        // therefore buys nothing but corrects the price on the button, and the second goes
        // through.
        OnlineServicePF.GetCatalogItem("G6")!.Price = SecondCarPrice - 1;
        OpenDealer();
        ChooseCar("G6");
        Buy();
        Assert.DoesNotContain("G6", Inventory.Instance.OwnedCars);
        Assert.Equal(SecondCarPrice, MainButton.Price);
        Buy();
        Assert.Contains("G6", Inventory.Instance.OwnedCars);
    }

    [Fact]
    public void A_click_on_the_price_raises_a_question_that_shows_what_keys_would_answer()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        Click(MainButton);
        Assert.Same(Ui.ApprovePanel.NoButton, Focus.Current);
    }

    [Fact]
    public void Two_quick_presses_buy_a_car_and_dont_lead_on_before_it_is_seen()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Press(Key.Enter);
        Wait(0.5f);
        // The question opens with the focus on No, so Left moves to Yes and the first Enter buys.
        // The second Enter must not lead past the main screen.
        foreach (var key in (Key[])[Key.Left, Key.Enter, Key.Enter]) Press(key);
        Wait(1);
        Assert.Equal((true, GarageScreen.Main), (Inventory.Instance.IsCarOwned("G6"), Ui.GarageScreen));
    }

    [Fact]
    public void Whoever_comes_from_the_dealer_is_left_in_peace_with_the_new_car()
    {
        OpenGarage();
        OpenDealer();
        Registry.IsInterShownInThisRun = true;
        Ui.OnBackPressed();
        // Long enough to catch a popup that would come up with a delay.
        Wait(4);
        Assert.Equal((GarageScreen.Main, false), (Ui.GarageScreen, Ui.NoAdsPopup.Shown));
    }

    [Fact]
    public void Whoever_looks_in_at_the_dealers_on_the_way_to_a_race_drives_their_own_car()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        Buy();
        Wait(4);
        // No car was chosen before Buy, so this is whichever one the dealer showed first. It has
        // to differ from the first car, or the checks below couldn't tell the two apart.
        var own = CurrentCar;
        Assert.NotEqual(Registry.FirstCar, own);
        VisitDealerOnTheWayToARace();
        // A friend may call the player away from here.
        Assert.NotEqual(own, CurrentCar);
        // CurrentCar is the car on display at the dealer's, while UserCar must remain the one the
        // player would race with.
        Assert.Equal(own, MultiplayerManager.UserCar);
        Press(Key.Escape);
        Wait(1);
        Assert.Equal((GarageScreen.MapSelection, own), (Ui.GarageScreen, CurrentCar));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Whoever_buys_a_car_on_the_way_to_a_race_drives_it_there(float secondsToAnswer)
    {
        OpenGarage();
        Earn();
        VisitDealerOnTheWayToARace();
        ChooseCar("G6");
        // With 0 the answer arrives during Buy and the way back needs no key. With 2 it is still
        // missing when Buy returns after about a second, so Escape leaves first and the new car
        // has to follow to the map selection.
        BackendClient.SecondsOnTheWay = secondsToAnswer;
        Buy();
        // Who doesn't wait for the answer goes back at once.
        if (secondsToAnswer > 0) Press(Key.Escape);
        Wait(3);
        Assert.Equal((GarageScreen.MapSelection, "G6"), (Ui.GarageScreen, CurrentCar));
    }

    [Fact]
    public void All_cars_that_another_device_has_bought_stand_in_the_room()
    {
        OpenGarage();
        Earn();
        Earn();
        OnlineServicePF.SetCurrency(Currency.Coins, 50_000);
        Wait(1);
        // The same secret signs in to the same account, so these purchases belong to this player
        // although this client didn't make them.
        var other = new OtherPlayer(Services, secret: Services.Secret);
        foreach (var car in new[] { "G6", "Packrat" })
        {
            var price = OnlineServicePF.GetPrice(car);
            other.Ask("buyItem", new { itemId = car, storeId = "StoreDefault", virtualCurrency = Currency.Coins, price, paymentType = 0 });
        }

        GarageManager.Instance!.EnterInsideCar();
        Wait(1);
        // The client learns of both cars at once, and while the player sits inside the old one. It
        // must bring the player out and show G6.
        OnlineServicePF.GetUserInventory(OnlineServicePF.TriggerInventoryUpdated);
        Wait(1);
        Assert.Equal((GarageScreen.Main, false, "G6"), (Ui.GarageScreen, GarageManager.Instance.IsInsideCar(), CurrentCar));
        // Empty slots give null, which OfType drops, so only the cars and their order are
        // compared.
        Assert.Equal(["Prius", "G6", "Packrat"], GarageManager.Instance!.UserGarageSlots.Select(slot => slot.Car?.Object.Name).OfType<string>());
    }

    [Fact]
    public void Whoever_turns_to_another_page_before_the_car_is_there_stays_on_it()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Click(MainButton);
        Wait(0.5f);
        Ui.ApprovePanel.YesButton.Click();
        // Follows the Yes without any wait, so that the page changes before the purchase is
        // answered. The car must still arrive in the inventory, but without pulling the player out
        // of the store.
        Ui.ChangeShopScreen(ShopType.Store, ShopTabType.Gold);
        Wait(1.5f);
        Assert.Contains("G6", Inventory.Instance.OwnedCars);
        Assert.Equal((GarageScreen.Shop, true), (Ui.GarageScreen, Ui.ShopMainPanel.ShopPanel.Shown));
    }

    [Fact]
    public void Videos_buy_a_car_and_a_skipped_one_counts_for_nothing()
    {
        OpenGarage();
        Earn();
        var coins = OnlineServicePF.Coins;
        OpenDealer();
        ChooseCar("G6");
        var offer = Ui.BottomPanel.RewardedButton;
        Click(offer);
        SkipVideo();
        Wait(1);
        Assert.Equal((GarageScreen.Shop, 0), (Ui.GarageScreen, offer.Watched));

        for (var i = 1; i <= offer.Needed; i++)
        {
            Assert.Equal(i - 1, offer.Watched);
            if (OnlineServicePF.RewardedAdModel.GetStatus() is RewardedAdModel.OnCooldown)
            {
                // The cooldown is skipped by moving the services' clock on by 25 hours; GetTime
                // then lets the client know the new time.
                Services.Time.Pass(TimeSpan.FromHours(25));
                OnlineServicePF.GetTime();
                Wait(1);
            }

            // Delays the count of the last video by a second, which opens the gap for the two
            // presses after the loop: one at once, the other 1.3 seconds later. Neither may start
            // another video.
            if (i == offer.Needed) BackendClient.SecondsOnTheWay = 1;
            Click(offer);
            WaitUntil(() => !AdManager.Instance.IsShowing);
            if (i < offer.Needed) Wait(1);
        }

        // The first of these presses comes before the last video is counted, and the second one before the car is there.
        for (var i = 0; i < 2; i++)
        {
            offer.Click();
            Assert.False(AdManager.Instance.IsShowing);
            Wait(1.3f);
        }

        WaitUntil(() => CurrentCar == "G6" && GarageManager.Instance!.UserGarage != null);
        Wait(1);
        Assert.False(Ui.InfoPanel.Shown);
        // The coins are the same as before the first video, so nothing but videos has paid for the
        // car.
        Assert.Equal((GarageScreen.Main, coins), (Ui.GarageScreen, OnlineServicePF.Coins));
        Assert.Contains("G6", Inventory.Instance.OwnedCars);
    }

    [Theory]
    [InlineData(Key.Left, Key.Right, Key.Enter)]
    [InlineData(Key.PadLeft, Key.PadRight, Key.PadSouth)]
    public void The_strip_follows_keys_and_a_finger(Key left, Key right, Key choose)
    {
        OpenGarage();
        OpenDealer();
        // From the button, the way leads back to the car that is shown, past all other cards.
        Focus.Set(MainButton);
        Press(left);
        Assert.Same(Cars.SelectedCar, Focus.Current);
        // What is offered for that car stands far away, too.
        Press(Key.Up);
        Assert.Same(Ui.BottomPanel.RewardedButton, Focus.Current);
        Press(Key.Down);
        Assert.Same(Cars.SelectedCar, Focus.Current);
        // The limit of 20 presses ends the loop even if the focus never reaches Skitter. One more
        // step to the right then leads to Thornback.
        for (var i = 0; i < 20 && Focus.Current != Card("Skitter"); i++) Press(right);
        Press(right);
        Press(choose);
        Wait(1);
        Assert.Equal(("Thornback", "Thornback"), (CurrentCar, Cars.SelectedCar?.CarRepoItem.CarName));
        // A second press leads to the button that sells it.
        Press(choose);
        Assert.Same(MainButton, Focus.Current);

        var before = Cars.ScrollRect.Offset.X;
        // Dragging to the left scrolls the strip onwards, but must not choose the card under the
        // finger.
        Drag(Card("Thornback"), -300);
        Assert.True(Cars.ScrollRect.Offset.X > before + 100);
        Assert.Equal("Thornback", CurrentCar);
    }

    [Fact]
    public void The_chosen_car_stays_in_view_when_the_window_gets_narrower()
    {
        (Screen.Width, Screen.Height) = (5120, 1440);
        OpenGarage();
        OpenDealer();
        ChooseCar("Perihelion");
        (Screen.Width, Screen.Height) = (1280, 720);
        Wait(0.5f);
        var chosen = Card("Perihelion");
        // CanvasPosition is the middle of the card, so half its width gives the right edge. If
        // that is at least one card width, the left edge isn't below 0; the upper bound keeps the
        // card clear of the main button.
        var right = chosen.CanvasPosition.X + chosen.Width / 2;
        Assert.InRange(right, chosen.Width, MainButton.CanvasPosition.X - MainButton.Width);
    }

    [Fact]
    public void What_the_player_cant_have_yet_says_why_and_asks_for_nothing()
    {
        OpenGarage();
        OpenDealer();
        ChooseCar("Packrat");
        // Looking at a car that can't be had yet must not change the one the player drives.
        Assert.Equal("Prius", MultiplayerManager.UserCar);
        Assert.True(MainButton.Locked);
        Click(MainButton);
        Assert.False(Ui.ApprovePanel.IsOpen);

        // Enough experience unlocks the car but adds no coins, so the second click fails for
        // another reason, and this time a message names it. Neither click may send buyItem.
        OnlineServicePF.MyXp = 100_000;
        Assert.False(MainButton.Locked);
        Click(MainButton);
        Assert.False(Ui.ApprovePanel.IsOpen);
        Assert.Equal(Localization.Localize("ID_NotEnoughGold"), Ui.InfoPanel.InfoText.Text);
        Assert.DoesNotContain("buyItem", Services.Requests);
    }

    [Fact]
    public void How_far_a_car_has_come_is_told_before_the_car_alone()
    {
        // At one byte per second the download can't finish during the test, so the panel can only
        // vanish because the screen changes.
        PackStore.BytesPerSecond = 1;
        OpenGarage();
        OpenDealer();
        GarageManager.Instance!.GoGarageOrDealerCreate("Perihelion");
        Assert.True(Ui.DownloadingPanel.Shown);
        Click(Ui.UserPanel.LeaderboardButton);
        Assert.Equal((GarageScreen.Leaderboard, false), (Ui.GarageScreen, Ui.DownloadingPanel.Shown));
    }

    /// <summary>Starts the race, and returns the name of its car.</summary>
    private string Race()
    {
        // The pattern also fails while GameManager.Instance is null, so this can be called before
        // the race scene has loaded.
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        return GameManager.Instance!.UserCar!.Object.Name;
    }

    /// <summary>From the choice of the road through the shop.</summary>
    private void VisitDealerOnTheWayToARace()
    {
        // Preselects the single player mode, so that the two clicks below end at the map
        // selection.
        Registry.LastSelectedMode = (int)GameMode.Single;
        for (var i = 0; i < 2; i++)
        {
            Click(MainButton);
            Wait(0.8f);
        }

        // Enters the shop through the gold balance and changes to the cars from there. The map
        // selection stays the screen to return to, which the callers check.
        Click(Ui.TopPanel.MoreGold);
        Wait(1);
        Click(Ui.ShopMainPanel.MainTabPanel.MainTabs[ShopType.Cars]);
        Wait(1);
    }
}
