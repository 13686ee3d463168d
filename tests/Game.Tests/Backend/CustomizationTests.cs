/*
 * Tests purchases and equipment through the client's own calls, which are answered by services
 * that run within the test. A request only gets its answer while the host steps, so a test asks,
 * waits and then compares what the client shows. The client's state is static and shared, and a
 * test begins by logging in and setting the coins. Switches on the services lose answers, cut the
 * connection or start the game again, also as another device, to show what survives.
 */
using Duneshift.Engine.Controls;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;
using static Duneshift.Game.Customization.UpgradeManager;

namespace Duneshift.Game.Tests.Backend;

/// <summary>The client's requests for paints, skins, upgrades and gear, with real services.</summary>
public sealed class CustomizationTests : IDisposable
{
    private const OnlineServicePF.BuyItemPaymentType Money = OnlineServicePF.BuyItemPaymentType.Currency;
    private const string Car = "Prius";
    /// <summary>
    /// The price of the first speed upgrade of the first car; the next constant is that of the
    /// second. From 1000 coins they leave 870 and then 675.
    /// </summary>
    private const int FirstUpgrade = 130;
    private const int SecondUpgrade = 195;

    private readonly RunningServices m_Services = new();

    private static UnlockViaRewardedAdViewModel Videos => OnlineServicePF.UnlockViaRewardedAdViewModel;

    /// <summary>
    /// Looked up anew at each use, so a comparison sees the state after the latest answer. The car
    /// must be owned by the account that is logged in.
    /// </summary>
    private static OwnedVehicle Owned => OnlineServicePF.GetOwnedVehicle(Car)!;

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void Each_upgrade_of_each_car_costs_what_the_player_saw()
    {
        Begin(coins: 100_000);
        BuySecondCar();
        foreach (var car in OnlineServicePF.OwnedCars)
        {
            foreach (var upgrade in Enum.GetValues<EnUpgradeType>())
            {
                var (level, next, diamonds) = (0, 0, 0);
                // Writes the present level and the next one into the two variables, also when it
                // returns false, which is why the level can be checked after the loop.
                while (IsNextUpgradeAvailable(car, upgrade, OnlineServicePF.GetVehicleMaxUpgrades(car), ref level, ref next))
                {
                    // Coins and price are read before the request, as the player would see them.
                    var (coins, price) = (OnlineServicePF.Coins, GetUpgradePrice(car, upgrade, ref diamonds));
                    OnlineServicePF.UpgradeVehicle(car, upgrade, Money, (type, reached, gold, _) =>
                        Assert.Equal((upgrade, next, price), (type, reached, gold)));
                    // The callback reads the shared variable for the next level, so it has to run
                    // before the loop's condition changes that again.
                    Wait();
                    Assert.Equal(coins - price, OnlineServicePF.Coins);
                }

                Assert.Equal(3, level);
            }
        }
    }

    [Fact]
    public void What_the_player_cant_pay_changes_nothing()
    {
        // One coin less than the cheapest upgrade costs: the border case of a refusal.
        Begin(coins: FirstUpgrade - 1);
        var refused = 0;
        OnlineServicePF.VehicleUpgraded += () => Assert.Fail("Nothing was upgraded");
        OnlineServicePF.UpgradeVehicle(Car, EnUpgradeType.Speed, Money, (_, _, _, _) => Assert.Fail("Too little money"), () => refused++);
        OnlineServicePF.SkinVehicle(Car, "picnic", Money, (_, _) => Assert.Fail("Too little money"), () => refused++);
        OnlineServicePF.BuyHorn(1, Money, () => Assert.Fail("Too little money"), () => refused++);
        Wait();
        // Three requests give three refusals, and neither the coins nor the car or its skin have
        // changed.
        Assert.Equal((3, FirstUpgrade - 1, 0, null), (refused, OnlineServicePF.Coins, Owned.LevelSpeed, Owned.Skin));
        Assert.Equal((0, ""), (OnlineServicePF.MyHornChoice, OnlineServicePF.LastUpgradedVehicle));
    }

    /// <summary>
    /// The service carries the purchase out, but the client hears nothing of it and still shows
    /// 1000 coins and level 0. Trying again must find the purchase already made: 870 coins and
    /// level 1, not 675 and level 2. The upgrade after that is a new one and is paid.
    /// </summary>
    [Fact]
    public void An_upgrade_whose_answer_got_lost_is_paid_once_when_the_player_tries_again()
    {
        Begin();
        m_Services.LosesAnswers = true;
        var failed = false;
        OnlineServicePF.UpgradeVehicle(Car, EnUpgradeType.Speed, Money, callIfFailed: () => failed = true);
        Wait();
        Assert.Equal((true, 1000, 0), (failed, OnlineServicePF.Coins, Owned.LevelSpeed));

        m_Services.LosesAnswers = false;
        Upgrade();
        Assert.Equal((1000 - FirstUpgrade, 1), (OnlineServicePF.Coins, Owned.LevelSpeed));
        Upgrade();
        Assert.Equal((1000 - FirstUpgrade - SecondUpgrade, 2), (OnlineServicePF.Coins, Owned.LevelSpeed));
    }

    /// <summary>
    /// The purchase seems to have failed, but the inventory that follows already shows its level.
    /// The next wish is therefore for level 2 and must be paid, rather than be taken for a
    /// repetition of the first.
    /// </summary>
    [Fact]
    public void An_upgrade_that_shows_up_after_all_is_not_taken_for_the_next_one()
    {
        Begin();
        var counted = 0;
        OnlineServicePF.VehicleUpgraded += () => counted++;
        m_Services.LosesAnswers = true;
        // Only the purchase's own answer is lost, not the inventory after it.
        OnlineServicePF.UpgradeVehicle(Car, EnUpgradeType.Speed, Money, callIfFailed: () => m_Services.LosesAnswers = false);
        Wait();
        Assert.Equal((1000 - FirstUpgrade, 1), (OnlineServicePF.Coins, Owned.LevelSpeed));
        Upgrade();
        Assert.Equal((1000 - FirstUpgrade - SecondUpgrade, 2), (OnlineServicePF.Coins, Owned.LevelSpeed));
        // Missions have counted both.
        Assert.Equal(2, counted);
    }

    [Fact]
    public void Without_a_connection_a_car_wears_nothing_of_the_account_before()
    {
        Begin(coins: 10_000);
        OnlineServicePF.SkinVehicle(Car, "picnic", Money);
        OnlineServicePF.PaintVehicle3(Car, "rust", Money);
        OnlineServicePF.UpgradeVehicle(Car, EnUpgradeType.Speed, Money);
        Wait();
        Assert.Equal(("picnic", "rust", 1), Looks());

        OnlineServicePF.LoginWithCustomId("a secret of another device");
        Wait();
        // The new account has the same car, but without the skin and the upgrade of the one
        // before.
        var looks = Looks();
        Assert.Equal((SkinVehicleRequest.NoSkin, 0), (looks.Skin, looks.Speed));
        // Starts the game again without a login, so the looks can only come from what was kept on
        // the device.
        m_Services.StartGame();
        Assert.False(OnlineServicePF.IsLoggedIn());
        Assert.Equal(looks, Looks());

        // Reads the inventory that the game itself uses for showing cars, which has to work
        // without a login.
        static (string Skin, string? Paint, int? Speed) Looks() => (
            Inventory.Instance.GetCarSkin(Car, out var skin) ? skin : SkinVehicleRequest.NoSkin, OwnedColor(Car),
            Inventory.Instance.GetCar(Car)?.LevelSpeed);
    }

    [Fact]
    public void Wishes_that_follow_each_other_at_once_are_all_paid_and_end_on_their_own_cars()
    {
        Begin(coins: 10_000);
        BuySecondCar();
        var coins = OnlineServicePF.Coins;

        // Nothing waits between the four requests, and they alternate between two cars. An answer
        // that is applied to the wrong car would show in the levels or colours below.
        foreach (var upgrade in (EnUpgradeType[])[EnUpgradeType.Braking, EnUpgradeType.Speed])
        {
            OnlineServicePF.PaintVehicle3(Car, "rust", Money);
            OnlineServicePF.UpgradeVehicle("G6", upgrade, Money);
        }

        Wait();
        // The same paint again costs nothing.
        Assert.Equal(coins - 100 - 120 - 200, OnlineServicePF.Coins);
        var other = OnlineServicePF.GetOwnedVehicle("G6")!;
        Assert.Equal(("rust", 0, null, 1, 1), (Owned.Color, Owned.LevelBrake, other.Color, other.LevelBrake, other.LevelSpeed));
        Assert.Equal((1, 2), (OnlineServicePF.CareerPaintCount, OnlineServicePF.CareerUpgradeCount));
    }

    [Fact]
    public void A_skin_is_had_for_a_video_that_was_watched_to_its_end_even_if_the_game_ended_right_then()
    {
        Begin(coins: 0);
        AdManager.Instance.Init();
        Videos.SkinVehicleViaRewardedAd(Car, "picnic", (_, _) => Assert.Fail("The video was skipped"));
        m_Services.Host.Step(150);
        // Leaves the video before its end. Each key is pressed, released and given two steps to
        // take effect.
        foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.Left, Key.Enter])
        {
            Input.Send(new InputEvent(InputKind.KeyDown, key));
            Input.Send(new InputEvent(InputKind.KeyUp, key));
            m_Services.Host.Step(2);
        }

        WatchToTheEnd();
        Assert.Null(Owned.Skin);

        Videos.SkinVehicleViaRewardedAd(Car, "picnic", (_, _) => Assert.Fail("The game ended before"));
        // The video is watched to its end, but the answer to the request for the skin is lost and
        // the game starts anew. The reward must still be there afterwards.
        m_Services.LosesAnswers = true;
        WatchToTheEnd();

        m_Services.LosesAnswers = false;
        m_Services.StartGame();
        m_Services.LogIn();
        AdManager.Instance.Init();
        Assert.Null(Owned.Skin);
        // The finished video still counts, so the skin comes without another one being shown.
        Videos.SkinVehicleViaRewardedAd(Car, "picnic");
        Assert.False(AdManager.Instance.IsShowing);
        Wait();
        Assert.Equal("picnic", Owned.Skin);

        // The video was used, so the next skin needs another one.
        Videos.SkinVehicleViaRewardedAd(Car, "topo");
        Assert.True(AdManager.Instance.IsShowing);
        WatchToTheEnd();
        Assert.Equal(("topo", 0), (Owned.Skin, OnlineServicePF.Coins));
    }

    [Fact]
    public void A_horn_takes_as_many_videos_as_it_says_and_is_in_the_car_at_once()
    {
        Begin(coins: 0);
        AdManager.Instance.Init();
        var told = new List<bool>();
        for (var i = 0; i < 2; i++)
        {
            Videos.UnlockExpressionViaRewardedAd(1, ExpressionCategory.Horns, told.Add);
            WatchToTheEnd();
        }

        // The callback tells after each video whether the horn is unlocked: not after the first,
        // but after the second.
        Assert.Equal([false, true], told);
        Assert.Equal(1, OnlineServicePF.MyHornChoice);
        // The eighth is only sold for diamonds.
        Videos.UnlockExpressionViaRewardedAd(8, ExpressionCategory.Horns, _ => Assert.Fail("It is not to be had for videos"));
        Assert.False(AdManager.Instance.IsShowing);
    }

    [Fact]
    public void What_was_bought_is_worn_and_nothing_else_is_taken_off()
    {
        Begin(coins: 100_000);
        // Three purchases in a row, each of which also puts its item on. None may reset what the
        // others have changed.
        OnlineServicePF.BuyCharacterCustomization(1, CustomizationType.Helmet, Money);
        OnlineServicePF.BuyCharacterCustomization(2, CustomizationType.Gloves, Money);
        OnlineServicePF.BuyAvatar(3, Money);
        Wait();
        var gear = OnlineServicePF.GetCharacterCustomizationViewModel();
        Assert.Equal((1, 2, 0), (gear.EquippedHelmet, gear.EquippedGlove, gear.EquippedSuit));
        Assert.Equal("Avatar=3", OnlineServicePF.AvatarURL);

        // Two screens save their changes at the same time.
        gear.Equip(CustomizationType.Gloves, 0);
        var loadout = OnlineServicePF.GetExpressionsEquipmentViewModel();
        loadout.EquippedAvatar = 0;
        // The page of gloves still has the old helmet.
        gear.EquippedHelmet = 0;
        // Names gloves as the kind to save, so the outdated helmet in the same object must not be
        // sent along.
        OnlineServicePF.UpdateCharacterCustomizationViewModel(gear, CustomizationType.Gloves);
        OnlineServicePF.UpdateExpressionsEquipmentViewModel(loadout);
        Wait();
        var worn = Registry.UserPreferences.EquippedExpressions;
        Assert.Equal((1, 0, 0), (worn.EquippedHelmet, worn.EquippedGlove, worn.EquippedAvatar));

        // Forgets the requests so far, since the changes above did send their preferences.
        m_Services.Requests.Clear();
        OnlineServicePF.UpdateCharacterCustomizationViewModel(OnlineServicePF.GetCharacterCustomizationViewModel(), CustomizationType.Gloves);
        Wait();
        Assert.DoesNotContain("updateUserPreferences", m_Services.Requests);
    }

    /// <summary>
    /// Follows two choices on two devices. The first device puts on helmet 1 and takes off horn 1
    /// without a connection. The other one still sees helmet 2 and horn 1, and later takes the
    /// helmet off. Back on the first, the newer choice wins for the helmet, while the horn, which
    /// the other device left alone, is sent and stays off.
    /// </summary>
    [Fact]
    public void What_was_put_on_without_a_connection_outlasts_the_games_end_unless_another_device_has_chosen_since()
    {
        Begin(coins: 100_000);
        foreach (var helmet in new[] { 1, 2 }) OnlineServicePF.BuyCharacterCustomization(helmet, CustomizationType.Helmet, Money);
        OnlineServicePF.BuyHorn(1, Money);
        Wait();
        m_Services.Reachable = false;
        PutOn(helmet: 1);
        var loadout = OnlineServicePF.GetExpressionsEquipmentViewModel();
        loadout.EquippedHorn = 0;
        OnlineServicePF.UpdateExpressionsEquipmentViewModel(loadout);
        // There was no wait, so the choices count on the device at once.
        Assert.Equal((1, 0), (UnsentChoices.Worn.EquippedHelmet, OnlineServicePF.MyHornChoice));

        m_Services.Reachable = true;
        m_Services.StartGame("elsewhere");
        m_Services.LogIn();
        Assert.Equal((2, 1), (UnsentChoices.Worn.EquippedHelmet, OnlineServicePF.MyHornChoice));
        // Time has to pass here, so that the other device's choice is clearly the later one.
        m_Services.Host.Step(120);
        PutOn(helmet: 0);
        Wait();

        m_Services.StartGame();
        Assert.Equal((1, 0), (UnsentChoices.Worn.EquippedHelmet, OnlineServicePF.MyHornChoice));
        m_Services.LogIn();
        Wait();
        Assert.Equal((0, 0), (UnsentChoices.Worn.EquippedHelmet, OnlineServicePF.MyHornChoice));
        Assert.Empty(Registry.UnsentChoices);
    }

    [Fact]
    public void The_stake_of_a_race_that_was_left_holds_no_purchase_up()
    {
        Begin(coins: 20_000);
        OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 9000, overtakes = 60, maxSpeedKmh = 180 });
        OnlineServicePF.StartRace(new StartRaceArguments { Bet = true });
        m_Services.Host.Step(60 * 60);
        var (coins, refused) = (OnlineServicePF.Coins, 0);
        OnlineServicePF.BuyItem("G6", 5000, 0, Money, callIfFailed: () => refused++);
        Wait();
        // The purchase goes through although the race was never finished. The coins fall by 5100:
        // 5000 for the car and 100 for the stake.
        Assert.Equal((0, true, coins - 5100), (refused, OnlineServicePF.OwnedCars.Contains("G6"), OnlineServicePF.Coins));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_duel_whose_opponent_is_still_to_report_only_delays_a_purchase_which_no_other_account_pays(bool changesAccount)
    {
        var own = m_Services.Secret;
        // Both accounts get the coins and the level for the car. If the other one doesn't own it
        // in the end, that isn't for want of money. The own account comes last and so stays logged
        // in.
        foreach (var secret in new[] { "the secret of another account", own })
        {
            m_Services.Secret = secret;
            Begin(coins: 20_000);
            OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 9000, overtakes = 60, maxSpeedKmh = 180 });
            Wait();
        }

        var opponent = new OtherPlayer(m_Services);
        OnlineServicePF.StartRace(new StartRaceArguments { Bet = true, OpponentId = opponent.Id });
        opponent.Ask("startRace", new { Bet = true, OpponentId = OnlineServicePF.PlayFabId });
        Wait();
        // The server side begins the duel and later reports the end of this player alone, so the
        // result stays open.
        m_Services.Hosted.CallAsServer("beginDuel", $$"""{"First": "{{OnlineServicePF.PlayFabId}}", "Second": "{{opponent.Id}}"}""");
        m_Services.Host.Step(60 * 60);
        m_Services.Hosted.CallAsServer(
            "endDuel", $$"""{"DuelId": 1, "Player": "{{OnlineServicePF.PlayFabId}}", "End": "Finished", "Milliseconds": 55000}""");
        OnlineServicePF.UpdateScore(new UpdateScoreParams
        {
            startTime = OnlineServicePF.Fuel.StartRaceTime, vehicleIndex = 1, distance = 2000, opponentScore = 0, win = 1,
        });
        m_Services.Host.Step(5 * 60);
        var refused = 0;
        OnlineServicePF.BuyItem("G6", 5000, 0, Money, callIfFailed: () => refused++);
        // Short enough for the purchase to be still pending when the account changes.
        Wait();
        if (changesAccount) OnlineServicePF.LoginWithCustomId("the secret of another account");
        m_Services.Host.Step(15 * 60);
        // After a change of account the purchase is refused once and the new account has no second
        // car. Otherwise it has only been late.
        Assert.Equal(changesAccount ? (1, false) : (0, true), (refused, OnlineServicePF.OwnedCars.Contains("G6")));
    }

    [Fact]
    public void What_is_answered_to_one_account_behind_the_login_to_another_changes_nothing_there()
    {
        Begin(coins: 10_000);
        BuySecondCar();
        // Starts as true, so that false proves that the callback came, and came with null.
        var isClaimed = true;
        // The next two requests follow without a wait, while the login is still under way. The new
        // account must end with its own single car and its own 500 coins.
        OnlineServicePF.LoginWithCustomId("the secret of another account");
        OnlineServicePF.GetUserInventory();
        OnlineServicePF.ClaimLandingDailyReward(claimed => isClaimed = claimed != null);
        m_Services.Host.Step(600);
        Assert.Equal((false, Car, 500), (isClaimed, string.Join(' ', OnlineServicePF.OwnedCars), OnlineServicePF.Coins));
    }

    /// <summary>
    /// Changes the helmet in a fresh copy of the equipment and saves that kind alone. It doesn't
    /// wait, so callers can look at the state before the answer.
    /// </summary>
    private static void PutOn(int helmet)
    {
        var gear = OnlineServicePF.GetCharacterCustomizationViewModel();
        gear.Equip(CustomizationType.Helmet, helmet);
        OnlineServicePF.UpdateCharacterCustomizationViewModel(gear, CustomizationType.Helmet);
    }

    private void Upgrade()
    {
        OnlineServicePF.UpgradeVehicle(Car, EnUpgradeType.Speed, Money);
        Wait();
    }

    /// <summary>The second car is sold from the second level on.</summary>
    private void BuySecondCar()
    {
        // The score has to come first, as it raises the level that the purchase needs.
        OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 9000, overtakes = 60, maxSpeedKmh = 180 });
        OnlineServicePF.BuyItem("G6", 5000, 0, Money);
        Wait();
        Assert.Equal([Car, "G6"], OnlineServicePF.OwnedCars);
    }

    private void Begin(int coins = 1000)
    {
        m_Services.LogIn();
        // Sets the coins to a known amount, so tests can compare exact sums.
        OnlineServicePF.SetCurrency(Currency.Coins, coins);
        Wait();
    }

    /// <summary>
    /// Ten steps are enough for the services to answer and for the client to take the answers in.
    /// </summary>
    private void Wait() => m_Services.Host.Step(10);

    private void WatchToTheEnd()
    {
        // Fails if the video still shows after 1000 steps. The wait after it lets the request for
        // the reward be answered.
        Assert.True(m_Services.Host.StepUntil(() => !AdManager.Instance.IsShowing, 1000));
        Wait();
    }
}
