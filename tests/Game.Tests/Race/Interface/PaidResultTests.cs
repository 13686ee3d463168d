/*
 * Plays races against running services and checks that coins, fuel, records and messages on the
 * screens agree with what the services hold. For each test the constructor logs in and then builds
 * a race with its interface on the services' own host, so that stepping the race also moves their
 * answers along. Tests shape the situation through the services' reachability, their delay and the
 * local fuel, end the race, mostly with Finish, and drive on for some seconds until the answer is
 * there. A restart replaces the race, so a test that compares old and new keeps a reference to the
 * old one.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Social;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Race.Interface;

/// <summary>Compares the money and fuel on the screens with those of the services.</summary>
public sealed class PaidResultTests : IDisposable
{
    private readonly RunningServices m_Services = new();
    private readonly TestRace m_Test;

    /// <summary>
    /// The login comes first, so that the race already starts with a session. Both use the same
    /// host, and one step moves them together.
    /// </summary>
    public PaidResultTests()
    {
        m_Services.LogIn();
        m_Test = new TestRace(() => GameManager.MapName = "Map2", withInterface: true, host: m_Services.Host);
    }

    /// <summary>
    /// Looked up anew at each use, so that after a restart it leads to the interface that is
    /// current then.
    /// </summary>
    private static IngameUI Screen => IngameUI.Instance!;

    private static SinglePanel Result => Screen.SinglePanel;

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void The_rows_of_a_result_add_up_to_the_coins_that_were_paid()
    {
        // Above a certain score, a coin needs several points.
        m_Test.Race.UpdateScore(5000);
        // Twelve seconds in lane 1 of Map2 bring coins for the opposing lane, so that the first
        // row isn't empty. The balance is read just before the end, because the race is paid when
        // it finishes.
        m_Test.Cruise(150, lane: 1);
        m_Test.Drive(12, car => car.TakeInputThrottle());
        m_Test.Cruise(150, lane: 2);
        m_Test.Drive(3);
        var before = OnlineServicePF.Coins;
        Finish();
        m_Test.Drive(5);

        var paid = OnlineServicePF.Coins - before;
        Assert.InRange(paid, 2000, 5000);
        int[] rows = [Result.OpposingLaneMain.Amount.Value, Result.Overtakes.Amount.Value, Result.Distance.Amount.Value];
        Assert.True(rows[0] > 0);
        // A row without coins can hold a negative number, as EndlessCoins gives -1 for a missing
        // share, and would spoil the sum.
        Assert.Equal(paid, rows.Where(coins => coins > 0).Sum());
        Assert.Equal((paid, OnlineServicePF.Coins), (Result.TotalGoldText.Value, (int)Screen.Money.UserGold.Value));
    }

    /// <summary>The car is moved over the line, so the services notice that it hasn't driven far enough.</summary>
    [Fact]
    public void What_the_services_count_as_lost_is_shown_as_lost_with_the_reason()
    {
        RaceContext.Choose(RaceKind.Challenge);
        GameManager.CurrentChallengeModeLevelIndex = 0;
        m_Test.Restart();
        m_Test.Drive(3.1f);
        m_Test.Car.Position = m_Test.Race.FinishLine!.Position with { X = 0 };
        m_Test.DriveUntil(() => m_Test.Race.RaceState == EnRaceState.PostFinished);
        // The extra second lets the answer of the services arrive, which decides the draw and
        // brings the reason onto the panel.
        m_Test.Drive(1);
        var panel = Screen.ChallengeResultPanel;
        Assert.Equal(EnWinner.Draw, m_Test.Race.MultiplayerWinner);
        Assert.Equal(
            (Localization.Localize("ID_CountsLess_Goal"), Localization.Localize("ID_Retry", GuiLocalize.CaseType.AllUpper)),
            (panel.Shortfall.Text, panel.RetryButton.Text));
    }

    [Fact]
    public void A_result_that_finds_no_connection_says_that_it_will_count()
    {
        m_Services.Reachable = false;
        Finish();
        m_Test.Drive(1);
        Assert.Equal(Localization.Localize("ID_ResultWaits"), Result.Shortfall.Text);
        // Nothing is pressed from here on: the waiting result has to be sent by itself once the
        // services can be reached, and the notice has to go away within 6 seconds.
        m_Services.Reachable = true;
        m_Test.Drive(6);
        Assert.Equal("", Result.Shortfall.Text);
    }

    [Fact]
    public void Who_logs_in_only_after_a_race_reads_there_what_it_has_earned()
    {
        BackendClient.ForgetSession();
        m_Services.Reachable = false;
        // The race begins anew without session or connection, so the services can learn of its
        // result only after the later login.
        m_Test.Restart();
        m_Test.Drive(10, car => car.TakeInputThrottle());
        Finish();
        m_Test.Drive(6);
        m_Services.Reachable = true;
        m_Services.LogIn();
        Assert.True(m_Test.Host.StepUntil(() => m_Test.Race.ResultArrived, 1200));
        m_Test.Drive(3);
        Assert.True(m_Test.Race.SessionTotalMoney > 0);
        Assert.Equal($"{m_Test.Race.SessionTotalMoney}", Result.TotalGoldText.Text);
    }

    /// <summary>Points of a race whose start the services never saw don't count on the board.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_best_that_the_board_will_show_is_celebrated(bool startsConnected)
    {
        // Sets the best to beat while connected. The second race scores more in both cases, 300
        // against 200, so the wording depends on whether its start reached the services, not on
        // the points.
        Race(200);
        m_Services.Reachable = startsConnected;
        m_Test.Restart();
        Race(300);
        Assert.Equal(Localization.Localize(startsConnected ? "ID_NewBest" : "ID_RaceOver", GuiLocalize.CaseType.AllUpper), Result.ResultText.Text);
        m_Services.Reachable = true;
        m_Test.Drive(10);
        Assert.Equal(startsConnected ? 300 : 200, OnlineServicePF.EndlessLeaderboard.MyStats.Score);

        void Race(int score)
        {
            m_Test.Drive(10);
            m_Test.Race.UpdateScore(score);
            Finish();
            m_Test.Drive(6);
        }
    }

    /// <param name="delay">Seconds until the services answer. After seven the result opens without them.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void The_balance_only_rises_after_a_race_also_if_it_was_shown_in_its_pause(float delay)
    {
        Press(Key.Escape);
        var fuel = OnlineServicePF.Fuel.CurrentFuel;
        // An empty tank turns the restart into an offer of fuel, which shows the balance within
        // the pause. The next Escape closes the offer, the fuel is put back, and the last Escape
        // goes on with the race.
        OnlineServicePF.Fuel.UpdateFuelLocally(0);
        Screen.HUDPanel.OnRestartPressed();
        m_Test.Drive(0.5f);
        Press(Key.Escape);
        OnlineServicePF.Fuel.UpdateFuelLocally(fuel);
        Press(Key.Escape);
        m_Test.Drive(0.5f);
        m_Test.Race.UpdateScore(300);
        BackendClient.SecondsOnTheWay = delay;
        m_Test.Race.FinishGame();
        // Finish isn't used here, because it waits 300 steps, about five seconds, and with a delay
        // of eight the result opens after seven.
        Assert.True(m_Test.Host.StepUntil(() => m_Test.Race.RaceState == EnRaceState.PostFinished, 600));
        var shown = Screen.Money.UserGold.Value;
        m_Test.Drive(6, _ =>
        {
            Assert.InRange(Screen.Money.UserGold.Value, shown, OnlineServicePF.Coins);
            shown = Screen.Money.UserGold.Value;
        });
        Assert.Equal(OnlineServicePF.Coins, shown);
    }

    /// <param name="delay">Seconds until the services answer: before the player sees the balance, or after.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0.6f)]
    public void Nobody_seems_to_pay_who_is_offered_fuel_before_the_race_has_told_its_coins(float delay)
    {
        m_Test.Race.UpdateScore(300);
        BackendClient.SecondsOnTheWay = delay;
        m_Test.Race.FinishGame();
        m_Test.Drive(0.5f);
        // Retry with an empty tank opens the offer of fuel instead of a race. Half a second after
        // the end, an answer without delay has long arrived, while one that takes 0.6 seconds is
        // still under way.
        OnlineServicePF.Fuel.UpdateFuelLocally(0);
        Result.RetryButton.Click();
        var shown = Screen.Money.UserGold.Value;
        m_Test.Drive(6, _ =>
        {
            Assert.InRange(Screen.Money.UserGold.Value, shown, OnlineServicePF.Coins);
            shown = Screen.Money.UserGold.Value;
        });
        Assert.Equal((true, OnlineServicePF.Coins), (Screen.GasWarningPanel.Shown, shown));
    }

    [Fact]
    public void Who_has_chosen_no_name_yet_is_addressed_all_the_same()
    {
        Finish();
        Assert.Equal(Localization.Localize("ID_You"), Result.PlayerNamePanel.Object.GetAllBelow<Label>().First().Text);
    }

    [Theory]
    [InlineData(false, false, 5)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 1)]
    public void Only_coins_that_a_video_has_really_multiplied_are_shown(bool skips, bool isRefused, int times)
    {
        m_Test.Race.UpdateScore(300);
        // Read before the race is paid, so the final difference holds both the race's 300 and what
        // the video adds: 1500 in all when multiplied by 5, otherwise 300.
        var before = OnlineServicePF.Coins;
        Finish();
        Result.ClosePanel();
        // The services only multiply the race's true reward.
        Screen.MultiplierPanel.UpdatePanel(true, isRefused ? 299 : 300);
        m_Test.Drive(0.5f);
        var pedal = Hands.MiddleOf(Screen.MultiplierPanel.GasMain);
        m_Test.Host.Point(InputKind.PointerDown, pedal);
        // Holds the gas until the needle shows 5 and then lets go at once, because holding on
        // would carry it past the best zone into a lower one.
        Assert.True(m_Test.Host.StepUntil(() => Screen.MultiplierPanel.MultiplierText1.Value == 5, 100));
        m_Test.Host.Point(InputKind.PointerUp, pedal);
        // The mouse needs a moment for the way to the button.
        m_Test.Drive(0.7f);
        m_Test.Host.Click(Screen.MultiplierPanel.ClaimButton);
        m_Test.Drive(3);
        if (skips)
        {
            foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.Left, Key.Enter]) Press(key);
        }

        m_Test.Drive(5);
        // A player who leaves the video may start it again.
        Assert.Equal(!skips, Result.Shown);
        Screen.MultiplierPanel.OnClosePressed();
        m_Test.Drive(6);

        Assert.Equal(before + 300 * times, OnlineServicePF.Coins);
        Assert.Equal((300 * times, OnlineServicePF.Coins), (Result.TotalGoldText.Value, (int)Screen.Money.UserGold.Value));
    }

    /// <summary>The player has dismissed the offer, and is busy with the result or its settings.</summary>
    [Fact]
    public void Coins_of_a_video_that_are_paid_late_only_raise_the_balance()
    {
        m_Test.Race.UpdateScore(300);
        Finish();
        Result.ClosePanel();
        Screen.OfferMultiplier("endless", 300);
        m_Test.Host.Hold(Key.Up, true);
        Assert.True(m_Test.Host.StepUntil(() => Screen.MultiplierPanel.MultiplierText1.Value == 5, 100));
        Screen.MultiplierPanel.OnClaimButtonPressed();
        m_Test.Host.Hold(Key.Up, false);
        m_Test.Drive(2);
        // The connection is lost before the coins of the video are paid. They can arrive only
        // later, when the player has closed the offer and opened the settings.
        m_Services.Reachable = false;
        m_Test.Drive(8);
        Screen.MultiplierPanel.OnClosePressed();
        m_Test.Drive(6);
        var shown = Screen.Money.UserGold.Value;
        Screen.SettingsPanel.Open();
        m_Test.Drive(0.5f);
        // The late payment may change the number on the screen but must not open a panel that
        // takes the focus away from the settings.
        var focus = Focus.Current;
        m_Services.Reachable = true;
        m_Test.Drive(12, _ =>
        {
            Assert.InRange(Screen.Money.UserGold.Value, shown, OnlineServicePF.Coins);
            shown = Screen.Money.UserGold.Value;
        });
        Assert.Equal((OnlineServicePF.Coins, focus), (shown, Focus.Current));
    }

    [Fact]
    public void Who_has_seen_an_advert_is_offered_an_end_to_them_over_the_result()
    {
        Registry.IsInterShownInThisRun = true;
        // By then the player has saved enough play money.
        m_Services.Time.Pass(TimeSpan.FromDays(15));
        m_Services.LogIn();
        PracticeShop.Instance.Refresh();
        Finish();
        m_Test.Drive(1);
        // The result is shown first.
        Assert.False(Screen.NoAdsPopup.Shown);
        m_Test.Drive(8);
        Assert.True(Screen.NoAdsPopup.Shown);
        Press(Key.Escape);
        m_Test.Drive(1);
        Assert.Equal((false, true), (Screen.NoAdsPopup.Shown, Result.Shown));
        var race = m_Test.Race;
        // With the popup gone, Enter must reach the result again and begin a new race, so the
        // focus has to come back from the popup to the panel beneath.
        Press(Key.Enter);
        m_Test.Drive(0.5f);
        Assert.NotSame(race, GameManager.Instance);
    }

    [Fact]
    public void Earlier_purchases_can_be_looked_for_in_the_pause_too()
    {
        Press(Key.Escape);
        Screen.HUDPanel.OnSettingsPressed();
        m_Test.Drive(0.5f);
        m_Test.Host.Click(Screen.SettingsPanel.RestoreButton);
        m_Test.Drive(0.1f);
        Assert.Equal(Localization.Localize("ID_NothingToRestore"), Screen.ApprovePanel.InfoText.Text);
        m_Test.Drive(0.5f);
        Press(Key.Enter);
        Assert.Equal((false, true), (Screen.ApprovePanel.IsOpen, Screen.SettingsPanel.IsOpen));
    }

    [Fact]
    public void An_answer_about_earlier_purchases_covers_no_road_if_it_comes_late()
    {
        BackendClient.SecondsOnTheWay = 2;
        Press(Key.Escape);
        Screen.HUDPanel.OnSettingsPressed();
        m_Test.Drive(0.5f);
        m_Test.Host.Click(Screen.SettingsPanel.RestoreButton);
        // One Escape leaves the settings and the next the pause, so the race runs again when the
        // answer comes after two seconds. It then appears as a message on the screen instead of a
        // panel.
        Press(Key.Escape);
        Press(Key.Escape);
        m_Test.Drive(3);
        Assert.Equal(
            (EnRaceState.Running, false, Localization.Localize("ID_NothingToRestore")),
            (m_Test.Race.RaceState, Screen.ApprovePanel.IsOpen, Screen.SystemMessageText.Text));
    }

    [Fact]
    public void No_race_is_left_beneath_a_video()
    {
        GarageScene.Register();
        // With no interval between adverts and the tutorial done, the way to the garage leads over
        // a video.
        OnlineServicePF.AdIntervalSeconds = 0;
        Registry.TutorialStep = TutorialStep.Completed;
        var race = m_Test.Race;
        Press(Key.Escape);
        Screen.GoToGarage(showAd: true);
        // Who has pressed twice hasn't seen it yet.
        Press(Key.Escape);
        m_Test.Drive(0.7f);
        Assert.Equal((EnRaceState.Paused, true), (race.RaceState, race.Alive));
        // Nobody asked for it, so that nobody has to wait for its end.
        Press(Key.Escape);
        m_Test.Host.Step(90);
        Assert.False(race.Alive);
    }

    /// <param name="asked">What is on the screen: the view that still coasts on, the offer to continue, or the video for it.</param>
    /// <param name="way">How the player leaves.</param>
    [Theory]
    [InlineData("offer", "link")]
    [InlineData("video", "link")]
    [InlineData("offer", "end")]
    [InlineData("crash", "link")]
    [InlineData("crash", "end")]
    [InlineData("crash", "pause")]
    public void A_run_that_ended_in_a_crash_is_paid_to_who_leaves_instead_of_driving_on(string asked, string way)
    {
        GarageScene.Register();
        m_Test.Cruise(150);
        // The car in the neighbouring lane is overtaken on the way, which starts the combo that
        // still runs at the crash and is paid on top of the 300.
        m_Test.Park(lane: 3, ahead: 10);
        m_Test.Drive(0.8f, car => car.TakeInputThrottle());
        m_Test.Race.UpdateScore(300);
        var before = OnlineServicePF.Coins;
        m_Test.Race.Crash(fatal: true);
        // Who turns to another window holds the race.
        if (asked == "crash") Input.HasFocus = false;
        else Assert.True(m_Test.Host.StepUntil(() => Screen.RewardPanel.Shown, 300));
        if (asked == "video") Screen.RewardPanel.RewardedButton.Click();
        m_Test.Drive(1);
        if (way == "pause")
        {
            Screen.HUDPanel.OnExitPressed();
            // It would warn that the race earns nothing.
            Assert.False(Screen.ApprovePanel.IsOpen);
        }
        else if (way == "end")
        {
            // Ends the game and starts it again, so the coins can arrive only if the run's result
            // was kept beyond the end of the game.
            UnseenWindow.Close();
            m_Services.StartGame();
            m_Services.LogIn();
        }
        else
        {
            DeepLinkManager.Instance.OnLinkActivated($"{DeepLinkManager.Site}/qz-friend?id=a&iid=b");
        }

        // Ten seconds cover the change of scene and the payment. Afterwards no race may be left,
        // whichever way the player took.
        m_Services.Host.Step(10 * 60);
        Assert.Null(GameManager.Instance);
        // The combo that was running brings 5, and the last metres may bring another one.
        Assert.InRange(OnlineServicePF.Coins - before, 305, 306);
    }

    /// <summary>Who is annoyed by a defeat doesn't wait until the view has stopped and the result opens.</summary>
    /// <param name="level">One that forgives three crashes, and one in which time runs out during a crash.</param>
    /// <param name="restarts">Or returns to the garage.</param>
    [Theory]
    [InlineData(3, true)]
    [InlineData(3, false)]
    [InlineData(0, true)]
    public void A_challenge_that_a_crash_has_lost_is_paid_to_who_leaves_at_once(int level, bool restarts)
    {
        GarageScene.Register();
        RaceContext.Choose(RaceKind.Challenge);
        GameManager.CurrentChallengeModeLevelIndex = level;
        m_Test.Restart();
        m_Test.Drive(3.1f);
        // Uses up the crashes that the level allows, with time to come back after each, so that
        // one more loses the run.
        for (var crash = 0; crash < m_Test.Race.CrashCountMax; crash++)
        {
            m_Test.Race.Crash(fatal: true);
            m_Test.Drive(5);
        }

        // Leaves 0.2 seconds, which run out during the 0.4 that are driven after the crash below.
        if (level == 0) m_Test.Drive(m_Test.Race.TimeRemaining - 0.2f);
        var before = OnlineServicePF.MyXp;
        m_Test.Cruise(140);
        m_Test.Race.Crash(fatal: true);
        m_Test.Drive(0.4f);
        Press(Key.Escape);
        if (restarts) Screen.HUDPanel.OnRestartPressed();
        else Screen.HUDPanel.OnExitPressed();
        Assert.False(Screen.ApprovePanel.IsOpen);
        m_Services.Host.Step(10 * 60);
        Assert.True(OnlineServicePF.MyXp > before);
    }

    [Fact]
    public void The_way_from_the_pause_to_an_offer_of_fuel_clicks_like_any_other()
    {
        SettingsManager.Instance.SoundOn = false;
        Press(Key.Escape);
        m_Test.Drive(2);
        OnlineServicePF.Fuel.UpdateFuelLocally(0);
        // Recording starts after two seconds of pause and right before the press, so a sample
        // above 0.05 must come from the 18 steps that follow.
        var heard = Mixer.Record();
        Screen.HUDPanel.OnRestartPressed();
        m_Test.Host.Step(18);
        Assert.True(Screen.GasWarningPanel.Shown);
        Assert.Contains(heard, sample => sample > 0.05f);
    }

    [Fact]
    public void An_empty_tank_stops_no_race()
    {
        var fuel = OnlineServicePF.Fuel;
        AssertStarts(() => Screen.GasWarningPanel.RaceOnButton.Click());
        AssertStarts(() =>
        {
            Screen.GasWarningPanel.FuelStoreItems[0].ClaimButton.Click();
            // First there is more fuel on offer.
            Assert.True(m_Test.Host.StepUntil(() => Screen.SpecialFuelOfferPanel.Shown, 500));
            Press(Key.Escape);
        });
        // With limitless fuel there is nothing to choose.
        AssertStarts(null);

        // Finishes a race, empties the tank and asks for another. With a choice to make, the old
        // race must stay until choose has answered the offer; without one, limitless fuel starts
        // the next race directly although the tank is at 0. The last half second lets the new race
        // get going before the next call finishes it.
        void AssertStarts(Action? choose)
        {
            Finish();
            var race = m_Test.Race;
            fuel.UpdateFuelLocally(0);
            if (choose == null) fuel.LimitlessExpireTime = int.MaxValue;
            Result.RetryButton.Click();
            m_Test.Drive(0.1f);
            if (choose != null)
            {
                Assert.Same(race, GameManager.Instance);
                choose();
                m_Test.Drive(0.1f);
            }

            Assert.NotSame(race, GameManager.Instance);
            m_Test.Drive(0.5f);
        }
    }

    /// <summary>A race that is left gives its fuel back, so the next one earns everything; one that a crash has ended doesn't.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_unit_of_fuel_is_enough_to_begin_a_race_anew(bool hasCrashed)
    {
        // Each round reports a race and starts another until the tank is empty, so that the race
        // under way has used the last unit. The short drives give the services time to answer
        // before CurrentFuel is read again.
        while (OnlineServicePF.Fuel.CurrentFuel > 0)
        {
            OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, startTime = OnlineServicePF.Fuel.StartRaceTime });
            m_Test.Drive(0.1f);
            OnlineServicePF.StartRace(new StartRaceArguments());
            m_Test.Drive(0.1f);
        }

        if (hasCrashed) m_Test.Race.Crash(fatal: true);
        m_Test.Drive(0.1f);
        Press(Key.Escape);
        Screen.HUDPanel.OnRestartPressed();
        // A run that a crash has ended keeps its fuel, so the restart finds an empty tank and
        // leads to the offer. A run still going gives its unit back, and the player is merely
        // asked to confirm.
        Assert.Equal((hasCrashed, !hasCrashed), (Screen.GasWarningPanel.Shown, Screen.ApprovePanel.IsOpen));
        m_Test.Drive(1);
        // Who thinks better of it can still drive on.
        Assert.Equal(EnRaceState.Paused, m_Test.Race.RaceState);
        if (hasCrashed) Screen.GasWarningPanel.RaceOnButton.Click();
        else Press(Key.Enter);
        m_Test.Drive(0.1f);
        m_Test.Drive(5, car => car.TakeInputThrottle());
        Finish();
        m_Test.Drive(1);
        // A race begun with fuel earns 8 points here, one begun on an empty tank half of that.
        Assert.Equal(hasCrashed ? 4 : 8, m_Test.Race.SessionXpEarned);
    }

    /// <summary>
    /// Ends the race and waits until its result is open, for at most 300 steps. The answer of the
    /// services may still be missing then, which is why tests drive on before they compare
    /// balances.
    /// </summary>
    private void Finish()
    {
        m_Test.Race.FinishGame();
        Assert.True(m_Test.Host.StepUntil(() => m_Test.Race.RaceState == EnRaceState.PostFinished, 300));
    }

    private void Press(Key key) => m_Test.Host.Press(key);
}
