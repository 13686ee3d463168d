/*
 * Plays out how fuel is used up and refilled against real services: by the free offer, a video, a
 * purchase or waiting, and with answers that come late or get lost. A story mostly opens the
 * garage, empties the tank with EmptyTank, acts by clicks and keys, and reads the result from
 * Fuel, the balance or a panel. Once the free offer is used and the tank emptied again, the
 * special offer comes up, which AskForRace waits for on its way to the question about the missing
 * fuel. Services.Time.Pass makes the clock jump, and GetTime then lets the game hear of it.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Garage;

/// <summary>A player who uses up all fuel and refills it in every possible way, with real services.</summary>
public sealed class FuelStoryTests : DealerStory
{
    private static Fuel Fuel => OnlineServicePF.Fuel;

    /// <summary>
    /// Looked up afresh on each access, so it doesn't hold on to a panel from before the garage was
    /// loaded again.
    /// </summary>
    private static FuelPanel Page => Ui.ShopMainPanel.ShopPanel.FuelPanel;

    /// <summary>
    /// One long chain in which later numbers build on earlier steps: the second race leaves 0
    /// units, waiting makes them 3, and the larger tank 13.
    /// </summary>
    [Fact]
    public void An_empty_tank_is_filled_by_a_video_by_diamonds_by_waiting_and_made_larger()
    {
        OpenGarage();
        EmptyTank();
        Wait(1);
        Click(Ui.FuelOffer.Button);
        Wait(1);
        Assert.Equal(5, Fuel.CurrentFuel);
        // The free offer is used up by now, so this time an empty tank leads to the special offer
        // that AskForRace waits for.
        EmptyTank();
        // The offer doesn't interrupt who is busy, but waits for the next visit to this screen.
        Click(Ui.UserPanel.LeaderboardButton);
        Wait(1);
        Press(Key.Escape);

        // The requested race begins after the video, and after the offer of more.
        AskForRace();
        // By now the warning has been open long enough to accept keys, and Enter alone chooses the
        // video.
        Press(Key.Enter);
        Assert.True(AdManager.Instance.IsShowing);
        WaitUntil(() => Ui.SpecialFuelOfferPanel.Shown);
        Wait(0.5f);
        Press(Key.Escape);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        // The video put 5 units into the empty tank and the race took one of them, which leaves 4.
        Assert.Equal(4, Fuel.CurrentFuel);

        // The same in the race, after a purchase.
        GameManager.Instance!.FinishGame();
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.PostFinished });
        EmptyTank();
        // Remembered before the restart: the old instance to tell the next race from it, the
        // balance to measure the price.
        var (race, diamonds) = (GameManager.Instance, OnlineServicePF.Diamonds);
        IngameUI.Instance!.HUDPanel.OnRestartPressed();
        Wait(0.5f);
        Click(IngameUI.Instance.GasWarningPanel.FuelStoreItems[1].ClaimButton);
        Wait(0.5f);
        Click(IngameUI.Instance.ApprovePanel.YesButton);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running } next && next != race);
        // One diamond pays for this race and no more, since the start uses up what it bought.
        Assert.Equal((0, diamonds - 1), (Fuel.CurrentFuel, OnlineServicePF.Diamonds));

        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => CurrentCar != null);
        // The last race left the tank at 0, so ten minutes of waiting are worth exactly three
        // units here.
        Services.Time.Pass(TimeSpan.FromMinutes(10));
        OnlineServicePF.GetTime();
        WaitUntil(() => Fuel.CurrentFuel == 3);

        OnlineServicePF.SetCurrency(Currency.Diamonds, 100);
        Ui.ChangeShopScreen(ShopType.Store, ShopTabType.Consumable);
        Wait(1);
        Buy(Page.FuelCapacityItems[1]);
        // The larger tank costs 70 of the 100 diamonds. It adds 10 units to the 3 that waiting
        // brought, and so isn't full at its 30.
        Assert.Equal((30, 13, 30), (Fuel.FuelCapacity, Fuel.CurrentFuel, OnlineServicePF.Diamonds));
        Buy(Page.FuelStoreItems[2]);
        Assert.Equal(5, OnlineServicePF.Diamonds);
        // The price was 25 diamonds for six hours, which are 21600 seconds. The range from 21590
        // to 21601 allows for the moments that the purchase itself takes.
        Assert.InRange(Fuel.GetLimitlessFuelRemainingSeconds(), 6 * 3600 - 10, 6 * 3600 + 1);
        Assert.Equal(0, Errors);
    }

    /// <summary>
    /// Units above the capacity are coloured, as in 12 of 10. While fuel is limitless the amount
    /// gives way to a sign and the time left: 3909 seconds are 1 hour, 5 minutes and 9 seconds.
    /// Hours run on past a day, so 30 of them stay 30:00:00.
    /// </summary>
    [Theory]
    [InlineData(10, 0, "10/10", "FULL")]
    [InlineData(12, 0, "<color=#FFC20B>12</color>/10", "FULL")]
    [InlineData(12, 3909, "∞", "1:05:09")]
    [InlineData(0, 309, "∞", "0:05:09")]
    [InlineData(0, 30 * 3600, "∞", "30:00:00")]
    public void The_gauge_tells_what_is_in_the_tank_or_how_long_it_needs_nothing(int units, int limitlessSeconds, string amount, string time)
    {
        OpenGarage();
        (Fuel.CurrentFuel, Fuel.FuelCapacity) = (units, 10);
        // With 0 seconds the limitless time ends at this very moment, which has to count as over.
        Fuel.LimitlessExpireTime = OnlineServicePF.ServerTimeSecondsSinceEpoch + limitlessSeconds;
        var gauge = new FuelGauge();
        Ui.Add(gauge);
        // No time passes between adding the gauge and reading it, so it must have its texts at
        // once, the amount before the time, and the countdown can't have moved on.
        Assert.Equal([amount, time], gauge.Children.OfType<Label>().Select(label => label.Text));
    }

    [Fact]
    public void Free_fuel_that_cant_come_yet_says_why()
    {
        OpenGarage();
        EmptyTank();
        Wait(1);
        Services.Reachable = false;
        // Asks in vain, so that the game has already met the lost connection when the offer is
        // clicked.
        OnlineServicePF.LoadFuel();
        Wait(0.5f);
        Click(Ui.FuelOffer.Button);
        Assert.Equal(Localization.Localize("ID_YouMustBeOnline"), Ui.InfoPanel.InfoText.Text);
        Services.Reachable = true;
        // Nothing is clicked again: the 5 units of the offer have to arrive by themselves once the
        // services can be reached.
        WaitUntil(() => Fuel.CurrentFuel == 5);
    }

    [Fact]
    public void Who_has_no_diamonds_is_offered_some_and_may_race_on_or_stay()
    {
        OpenGarage();
        OnlineServicePF.SetCurrency(Currency.Diamonds, 0);
        EmptyTank();
        OnlineServicePF.UseFuelOffer();
        Wait(1);
        EmptyTank();
        AskForRace();
        Click(Ui.GasWarningPanel.FuelStoreItems[1].ClaimButton);
        Wait(0.5f);
        Assert.True(Ui.SpecialDiamondOfferPanel.Shown);
        Click(Ui.SpecialDiamondOfferPanel.FreeRewardButton);
        Wait(0.5f);
        // The free reward leads to the gifts, and neither the diamond offer nor the fuel warning
        // may stay open in front of them.
        Assert.Equal((true, false), (Ui.GiftPanel.Shown, Popup.IsAnyOpen));
        Press(Key.Escape);
        Wait(1);

        Press(Key.Enter);
        Wait(0.5f);
        Click(Ui.GasWarningPanel.FuelStoreItems[1].ClaimButton);
        Wait(0.5f);
        Press(Key.Escape);
        Press(Key.Escape);
        // Two presses close two windows, the diamond offer and the warning behind it, and the road
        // selection must still be there below.
        Assert.Equal((false, false, GarageScreen.MapSelection), (Ui.SpecialDiamondOfferPanel.Shown, Ui.GasWarningPanel.Shown, Ui.GarageScreen));

        Press(Key.Enter);
        Wait(0.5f);
        // Enter alone would choose the video. One step down lies the answer that races on without
        // fuel, and the tank simply stays at 0.
        Press(Key.Down);
        Press(Key.Enter);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Assert.Equal(0, Fuel.CurrentFuel);
    }

    [Fact]
    public void The_next_unit_comes_as_soon_as_its_countdown_has_ended()
    {
        OpenGarage();
        EmptyTank();
        // Jumps to three seconds before the next unit, so that the countdown reaches zero while
        // the game is running and not within the jump.
        Services.Time.Pass(TimeSpan.FromSeconds(Fuel.GetLoadRemainingSeconds() - 3));
        OnlineServicePF.GetTime();
        WaitUntil(() => Fuel.GetLoadRemainingSeconds() == 0);
        Wait(1.1f);
        Assert.Equal(1, Fuel.CurrentFuel);
    }

    [Fact]
    public void The_question_about_an_empty_tank_follows_a_tank_that_fills_up_meanwhile()
    {
        OpenGarage();
        EmptyTank();
        OnlineServicePF.UseFuelOffer();
        Wait(1);
        EmptyTank();
        AskForRace();
        // Kept for comparison, because the button has to say something else once there is a unit
        // to race with.
        var question = Ui.GasWarningPanel.RaceOnButton.Text;
        Services.Time.Pass(TimeSpan.FromSeconds(Fuel.GetLoadRemainingSeconds() + 1));
        OnlineServicePF.GetTime();
        WaitUntil(() => Fuel.CurrentFuel == 1);
        Wait(0.1f);
        Assert.NotEqual(question, Ui.GasWarningPanel.RaceOnButton.Text);
        Click(Ui.GasWarningPanel.RaceOnButton);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        // The unit that came while the question was open is spent on this race.
        Assert.Equal(0, Fuel.CurrentFuel);
    }

    /// <summary>
    /// Both windows that sell fuel on the way to a race are tried: the warning, and the special
    /// offer that follows its video.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_race_begins_beneath_a_video_when_a_slow_purchase_arrives(bool isSpecialOffer)
    {
        OpenGarage();
        OnlineServicePF.SetCurrency(Currency.Diamonds, 100);
        EmptyTank();
        OnlineServicePF.UseFuelOffer();
        Wait(1);
        EmptyTank();
        AskForRace();
        if (isSpecialOffer)
        {
            Press(Key.Enter);
            WaitUntil(() => Ui.SpecialFuelOfferPanel.Shown);
            Wait(0.5f);
        }

        var cards = isSpecialOffer ? Ui.SpecialFuelOfferPanel.FuelStoreItems : Ui.GasWarningPanel.FuelStoreItems;
        // Buy returns half a second after the confirmation, so the video starts while the purchase
        // is still on its way. Three seconds later the answer is there, but the race it allows has
        // to wait for the end of the video.
        BackendClient.SecondsOnTheWay = 2;
        Buy(cards[1]);
        Click(cards[0].ClaimButton);
        Wait(3);
        Assert.Equal((true, null), (AdManager.Instance.IsShowing, GameManager.Instance));
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
    }

    [Fact]
    public void A_duel_with_an_empty_tank_is_asked_for_as_well()
    {
        OpenGarage();
        Earn();
        EmptyTank();
        OnlineServicePF.UseFuelOffer();
        Wait(1);
        EmptyTank();
        AskForRace(GameMode.MultiRandom);
        Click(Ui.GasWarningPanel.RaceOnButton);
        WaitUntil(() => Ui.LoadingPanel.Shown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_fills_up_though_the_special_offer_has_ended_meanwhile(bool isKnown)
    {
        OpenGarage();
        // Set in the game alone, so it expects double units from a video, 10 and not 5, until
        // LoadFuel corrects it. In both cases the tank must gain AdUnits, whatever the panel
        // promised.
        Fuel.SpecialOffer = true;
        Ui.SpecialFuelOfferPanel.InitPanel(isComingFromRewarded: false, isStore: false);
        Ui.SpecialFuelOfferPanel.UpdatePanel(true);
        if (isKnown) OnlineServicePF.LoadFuel();
        Wait(0.5f);
        var (before, video) = (Fuel.CurrentFuel, Ui.SpecialFuelOfferPanel.FuelStoreItems[0]);
        Assert.Equal(isKnown ? 5 : 10, VideoReward.For(video.Reason, null).Amount);
        Click(video.ClaimButton);
        WaitUntil(() => Fuel.CurrentFuel == before + OnlineServicePF.FuelStoreSettings.AdUnits);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_closes_a_video_as_it_ends_by_itself_starts_no_other(float secondsOnTheWay)
    {
        OpenGarage();
        Ui.ChangeShopScreen(ShopType.Store, ShopTabType.Consumable);
        Wait(1);
        BackendClient.SecondsOnTheWay = secondsOnTheWay;
        Focus.Set(Page.FuelStoreItems[0].ClaimButton);
        Press(Key.PadSouth);
        Assert.True(AdManager.Instance.IsShowing);
        WaitUntil(() => Ui.SpecialFuelOfferPanel.Shown);
        // The player meant to close the video, but the offer has just opened with the keys on it.
        // A press after a tenth of a second is ignored, and one after another half second counts
        // again.
        Wait(0.1f);
        Press(Key.PadSouth);
        Assert.False(AdManager.Instance.IsShowing);
        Wait(0.5f);
        Press(Key.PadSouth);
        Assert.True(AdManager.Instance.IsShowing);
    }

    [Fact]
    public void Whoever_looks_at_other_goods_when_the_fuel_arrives_isnt_offered_more()
    {
        OpenGarage();
        Ui.ChangeShopScreen(ShopType.Store, ShopTabType.Consumable);
        Wait(1);
        var before = Fuel.CurrentFuel;
        BackendClient.SecondsOnTheWay = 1;
        Click(Page.FuelStoreItems[0].ClaimButton);
        WaitUntil(() => !AdManager.Instance.IsShowing);
        // Leaves for another tab in the second that the reward is on its way, so the fuel arrives
        // without the offer of more.
        Click(Ui.ShopMainPanel.ShopPanel.ShopTabPanel.Tabs[2]);
        WaitUntil(() => Fuel.CurrentFuel > before);
        Wait(0.5f);
        Assert.False(Popup.IsAnyOpen);
    }

    [Fact]
    public void Hours_without_fuel_can_still_be_bought_when_their_special_offer_has_ended_meanwhile()
    {
        OpenGarage();
        OnlineServicePF.SetCurrency(Currency.Diamonds, 100);
        EmptyTank();
        OnlineServicePF.UseFuelOffer();
        Wait(1);
        EmptyTank();
        WaitUntil(() => Ui.SpecialFuelOfferPanel.Shown);
        Wait(0.5f);
        // GetTime is left out on purpose here: the panel still shows the offer that has run out,
        // the first purchase is refused, and the second one gets its six hours.
        Services.Time.Pass(TimeSpan.FromHours(1));
        Buy(Ui.SpecialFuelOfferPanel.FuelStoreItems[1]);
        Assert.Equal(Localization.Localize("ID_PurchaseFailed"), Ui.InfoPanel.InfoText.Text);
        Buy(Ui.SpecialFuelOfferPanel.FuelStoreItems[1]);
        OnlineServicePF.GetTime();
        Wait(1);
        Assert.Equal(6, Math.Round(Fuel.GetLimitlessFuelRemainingSeconds() / 3600.0));
    }

    [Fact]
    public void Supplies_tell_what_they_are_good_for()
    {
        OpenGarage();
        Ui.ChangeShopScreen(ShopType.Store, ShopTabType.Consumable);
        Wait(1);
        foreach (var card in Ui.ShopMainPanel.ShopPanel.ConsumablePanel.Items)
        {
            Click(card.Object.GetAllBelow<IconButton>().Single());
            Wait(0.5f);
            // A capital, a space and a full stop make a sentence. A bare key such as ID_Something
            // has no space and would fail.
            Assert.Matches("^[A-Z].* .*\\.$", Ui.ApprovePanel.InfoText.Text);
            Press(Key.Escape);
            Wait(0.5f);
        }
    }

    [Fact]
    public void Supplies_that_nobody_answered_for_say_so()
    {
        OpenGarage();
        OnlineServicePF.SetCurrency(Currency.Diamonds, 100);
        OnlineServicePF.SetCurrency(Currency.Coins, 10_000);
        Ui.ChangeShopScreen(ShopType.Store, ShopTabType.Consumable);
        Wait(1);
        Services.Reachable = false;
        foreach (var key in (Element[])[Page.FuelStoreItems[2].ClaimButton, Ui.ShopMainPanel.ShopPanel.ConsumablePanel.Items[0].BuyButton])
        {
            // Emptied for each round, or the message of the first purchase would pass for that of
            // the second.
            Ui.InfoPanel.InfoText.Text = "";
            Click(key);
            Wait(0.5f);
            Click(Ui.ApprovePanel.YesButton);
            Wait(0.5f);
            // Silence isn't a refusal: the purchase may have gone through, so the text differs
            // from ID_PurchaseFailed.
            Assert.Equal(Localization.Localize("ID_PurchaseUnclear"), Ui.InfoPanel.InfoText.Text);
        }
    }

    [Fact]
    public void A_purchase_that_fails_after_the_player_has_left_for_a_race_disturbs_nothing()
    {
        OpenGarage();
        Ui.ChangeShopScreen(ShopType.Store, ShopTabType.Consumable);
        Wait(1);
        BackendClient.SecondsOnTheWay = 5;
        Services.LosesAnswers = true;
        Buy(Page.FuelStoreItems[1]);
        // The answer is still on its way when the garage is left, and 15 seconds are ample for it
        // to get lost during the race.
        SceneLoader.Load(GameManager.RaceSceneName);
        Wait(15);
        Assert.Equal((true, 0), (GameManager.Instance != null, Errors));
    }

    [Fact]
    public void A_larger_tank_is_there_as_soon_as_the_connection_is()
    {
        Services.LogIn();
        OnlineServicePF.SetCurrency(Currency.Diamonds, 100);
        Wait(1);
        Services.LosesAnswers = true;
        OnlineServicePF.BuyFuel(BuyFuelType.Capacity, 1);
        Wait(1);
        Services.LosesAnswers = false;
        Wait(5);
        // The services took the 70 diamonds once though their answer was lost, and the game learns
        // of the new tank without another call from here.
        Assert.Equal((30, 30), (OnlineServicePF.Diamonds, Fuel.FuelCapacity));
    }

    /// <summary>Repeats races, since new levels refill the tank.</summary>
    private void EmptyTank()
    {
        for (var race = 0; Fuel.CurrentFuel > 0; race++)
        {
            // Ends the test if the fuel doesn't go down, where the loop would otherwise run
            // forever.
            Assert.InRange(race, 0, 100);
            OnlineServicePF.StartRace(new StartRaceArguments());
            Wait(0.1f);
            // Names the start time of the race just begun, so this has to follow StartRace and its
            // answer.
            OnlineServicePF.UpdateScore(new UpdateScoreParams { startTime = Fuel.StartRaceTime, vehicleIndex = 1, win = -1 });
            Wait(0.1f);
            OnlineServicePF.LoadFuel();
            Wait(0.1f);
        }
    }

    /// <summary>Closes the garage's fuel offer and starts a race, up to the question about the missing fuel.</summary>
    private void AskForRace(GameMode mode = GameMode.Single)
    {
        WaitUntil(() => Ui.SpecialFuelOfferPanel.Shown);
        Press(Key.Escape);
        Registry.LastSelectedMode = (int)mode;
        for (var i = 0; i < 2; i++)
        {
            // Leads from the first screen over the modes to the roads, with time for the screens
            // to open.
            Press(Key.Enter);
            Wait(0.8f);
        }

        // Who goes on pressing for a race asks for no video.
        for (var i = 0; i < 2; i++)
        {
            // The first press brings up the warning. The second comes a quarter of a second later
            // and must be ignored, because Enter would choose the video there.
            Press(Key.Enter);
            Wait(0.25f);
        }

        Wait(0.8f);
        Assert.Equal((true, false), (Ui.GasWarningPanel.Shown, AdManager.Instance.IsShowing));
    }

    /// <summary>
    /// Asks for the goods and confirms the question. It returns after half a second, whether or not
    /// the services have answered.
    /// </summary>
    private void Buy(FuelItem card)
    {
        Click(card.ClaimButton);
        Wait(0.5f);
        Click(Ui.ApprovePanel.YesButton);
        Wait(0.5f);
    }
}
