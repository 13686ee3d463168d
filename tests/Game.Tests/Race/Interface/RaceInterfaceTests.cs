/*
 * Plays a race in a simulated host and checks how its interface answers keys, pointers, gamepads
 * and lost focus. A test puts input into the host or straight into the static Input, lets frames
 * pass through Host.Step, StepUntil or Drive, and then reads the car, the race state or the panels
 * under Screen. Input, Clock and the settings are static state shared with the running game, so
 * the order of sends and steps is part of what is tested. Input sent with Input.Send or SetAxis
 * needs frames before its effect is asserted, while the Press and Send helpers are followed by
 * assertions directly. Frame counts are written at 60 to the second, so 60 * 8 means eight
 * seconds.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Tests.Race.Interface;

public sealed class RaceInterfaceTests
{
    /// <summary>
    /// xUnit creates a new instance of this class for every test case, so each case, including each
    /// InlineData row, begins with its own race.
    /// </summary>
    private readonly TestRace m_Test = new(withInterface: true);

    /// <summary>
    /// Looked up at each use instead of being kept in a field, so it follows whatever Instance
    /// currently holds. The name hides the engine's own Screen class, which is why the window size
    /// below is set through Engine.Hosting.Screen.
    /// </summary>
    private static IngameUI Screen => IngameUI.Instance!;

    [Fact]
    public void The_controls_for_pointers_leave_the_road_to_who_drives_by_keys()
    {
        var controls = Screen.HUDPanel.ButtonControls.Parent!;
        Assert.Equal(1, controls.Alpha);
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Up));
        m_Test.Drive(0.5f);
        Assert.Equal(0, controls.Alpha);
        // The key is released before the pointer moves, so that a held driving key can't be what
        // keeps the controls hidden.
        Input.Send(new InputEvent(InputKind.KeyUp, Key.Up));
        // A mouse that trembles isn't used, nor is one over which a notice of the desktop opens: it seems to leave the window.
        foreach (var (way, opacity) in new[] { (300, 0), (305, 0), (-10_000, 0), (300, 0), (400, 1) })
        {
            // From 300 to 305 is a tremble of 5, and the trip to -10000 and back stands for
            // leaving the window, so the opacity stays 0. The move from 300 to 400 is a real one
            // of 100 and brings the controls back.
            Input.Send(new InputEvent(InputKind.PointerMove, Position: new Vector2(way, 5)));
            m_Test.Drive(0.5f);
            Assert.Equal(opacity, controls.Alpha);
        }

        // A trigger counts as driving just as the Up key does, and hides the controls again.
        Input.SetAxis(PadAxis.RightTrigger, 1);
        m_Test.Drive(0.5f);
        Assert.Equal(0, controls.Alpha);
        Input.SetAxis(PadAxis.RightTrigger, 0);
        m_Test.Drive(0.5f);
        // The pointer was last at 400, so this is another move of 100, enough to show the
        // controls.
        Input.Send(new InputEvent(InputKind.PointerMove, Position: new Vector2(500, 5)));
        m_Test.Drive(0.5f);
        Assert.Equal(1, controls.Alpha);

        Input.Send(new InputEvent(InputKind.PointerDown, Position: new Vector2(400, 5)));
        // H is no driving key here: unlike Up, it must leave the controls visible after the
        // pointer was used.
        Input.Send(new InputEvent(InputKind.KeyDown, Key.H));
        m_Test.Drive(0.5f);
        Assert.Equal(1, controls.Alpha);
    }

    [Fact]
    public void Escape_pauses_asks_and_resumes_while_the_race_stands_still()
    {
        Press(Key.Escape);
        Assert.Equal((EnRaceState.Paused, 0), (m_Test.Race.RaceState, Clock.Scale));
        // Both questions are asked in a row, yet a single Escape below must be enough to close the
        // panel that asks.
        Screen.HUDPanel.OnRestartPressed();
        Screen.HUDPanel.OnExitPressed();
        m_Test.Host.Step(30);
        // Clock.Scale is 0 during the pause, so reaching full size within 30 frames shows that the
        // panel's opening doesn't depend on scaled time.
        Assert.Equal(1, Screen.ApprovePanel.MainPanel.Scale.X, 0.001f);
        // The first Escape answers the question and leaves the race paused; the next one resumes
        // it.
        Press(Key.Escape);
        Assert.False(Screen.ApprovePanel.IsOpen);
        Assert.Equal(EnRaceState.Paused, m_Test.Race.RaceState);
        Press(Key.Escape);
        m_Test.Host.Step(20);
        Assert.Equal((EnRaceState.Running, 1), (m_Test.Race.RaceState, Clock.Scale));
    }

    [Fact]
    public void Keys_alone_are_enough_to_pause_and_drive_on()
    {
        // Arrow keys steer the car while the race runs, so they must not give the focus to a
        // button.
        foreach (var key in (Key[])[Key.Up, Key.Left, Key.Down, Key.Right]) Press(key);
        Assert.Null(Focus.Current);
        Press(Key.Escape);
        Press(Key.Enter);
        // The choice can't be changed any more.
        Press(Key.Left);
        // If Left had still moved the choice, this Enter would open the settings, as the same keys
        // do after the next pause.
        Press(Key.Enter);
        m_Test.Host.Step(20);
        Assert.Equal((EnRaceState.Running, false), (m_Test.Race.RaceState, Screen.SettingsPanel.IsOpen));
        Press(Key.Escape);
        Press(Key.Left);
        Press(Key.Enter);
        Assert.True(Screen.SettingsPanel.IsOpen);
        Assert.False(Screen.SettingsPanel.DeleteAccount.Shown);
    }

    [Fact]
    public void Who_paused_with_the_pointer_can_drive_on_with_a_key()
    {
        // Pausing by pointer must still leave a button ready for Enter, without an arrow key being
        // pressed first.
        Screen.HUDPanel.PauseButton.Click();
        m_Test.Host.Step(2);
        Press(Key.Enter);
        m_Test.Host.Step(20);
        Assert.Equal(EnRaceState.Running, m_Test.Race.RaceState);
    }

    [Fact]
    public void The_race_waits_for_a_player_whose_gamepad_is_gone()
    {
        m_Test.Host.Step(2);
        // One that only lies on the table may switch itself off.
        foreach (var isUsed in (bool[])[false, true])
        {
            // In the second round this also proves that losing the untouched gamepad in the first
            // round didn't pause the race.
            Assert.Equal(EnRaceState.Running, m_Test.Race.RaceState);
            Input.HasGamepad = true;
            Input.SetAxis(PadAxis.RightTrigger, isUsed ? 1 : 0);
            m_Test.Host.Step(2);
            Input.HasGamepad = false;
            m_Test.Host.Step(2);
        }

        Assert.Equal((EnRaceState.Paused, true), (m_Test.Race.RaceState, Screen.HUDPanel.PausePanel.Shown));
        Press(Key.Escape);
        m_Test.Host.Step(20);
        Assert.Equal(EnRaceState.Running, m_Test.Race.RaceState);
    }

    [Fact]
    public void The_race_and_the_offer_to_drive_on_wait_for_a_player_who_is_in_another_window()
    {
        m_Test.Host.Step(2);
        Input.HasFocus = false;
        m_Test.Host.Step(2);
        Assert.Equal((EnRaceState.Paused, true), (m_Test.Race.RaceState, Screen.HUDPanel.PausePanel.Shown));
        Input.HasFocus = true;
        Press(Key.Escape);
        m_Test.Host.Step(20);
        Assert.Equal(EnRaceState.Running, m_Test.Race.RaceState);

        // Called for its effect: it restarts the race, crashes the car and leaves the offer open.
        // The count isn't needed here.
        CountFramesToOffer();
        Input.HasFocus = false;
        // Eight seconds are longer than the six for which the offer normally stands, so it would
        // be gone if its countdown had gone on.
        m_Test.Host.Step(60 * 8);
        Assert.True(Screen.RewardPanel.Shown);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1280, 580)]
    public void What_steers_leaves_the_gears_and_nitro_free_in_every_window(int width, int height)
    {
        (Engine.Hosting.Screen.Width, Engine.Hosting.Screen.Height) = (width, height);
        var (settings, hud) = (SettingsManager.Instance, Screen.HUDPanel);
        // With the automatic transmission off the gear buttons matter, so they are checked
        // together with nitro.
        settings.AutoTransmission = false;
        foreach (var mode in Enum.GetValues<SteeringMode>())
            foreach (var isAutomatic in (bool[])[true, false])
            {
                (settings.SteeringMode, settings.AutoThrottle) = (mode, isAutomatic);
                // The layout gets 70 frames to settle after each change of mode before asking what
                // lies in front.
                m_Test.Host.Step(70);
                Assert.All(hud.GearMain.Children.OfType<IconButton>().Append<Element>(hud.Nitro.Normal), button => Assert.True(Focus.IsInFront(button), $"{mode}"));
            }
    }

    [Fact]
    public void Who_passes_cars_too_slowly_is_told_once_from_which_speed_on_it_counts()
    {
        var hint = Screen.RaceTextsMain;
        // 120 is above the limit of 100 named in the hint, so nothing is said. The first pass at
        // 70 brings the hint, and the second one stays silent because it has been given already.
        PassAt(120);
        Assert.False(hint.Shown);
        PassAt(70);
        Assert.Equal((true, Localization.Localize("ID_OvertakeFirst", GuiLocalize.CaseType.AllUpper).Fill(Utility.LocalizeSpeed(100))), (hint.Shown, hint.RaceStartInfoText.Text));
        // Lets the first hint disappear, otherwise the last assertion would see that one.
        m_Test.Drive(5);
        PassAt(70);
        Assert.False(hint.Shown);

        void PassAt(float speedKmh)
        {
            m_Test.Cruise(speedKmh);
            m_Test.Park(lane: 3, ahead: 10);
            m_Test.Drive(1.2f, car => car.TakeInputThrottle());
        }
    }

    [Fact]
    public void How_a_race_ended_is_told_longer_than_a_hint_that_came_just_before()
    {
        var texts = Screen.RaceTextsMain;
        texts.Inform("ID_OvertakeFirst", 3, 100);
        m_Test.Drive(2);
        // The outcome takes the place of a hint that is still showing. It must survive the next
        // Drive(4), so the end of the older hint may not hide it.
        texts.ShowOutcome("ID_YouWin", isAtWheel: true);
        m_Test.Drive(4);
        Assert.True(texts.Shown);
    }

    [Fact]
    public void A_pause_in_the_moment_of_the_offer_to_drive_on_only_delays_it()
    {
        // The delay is measured instead of written down, so the pause still hits the right frame
        // if the crash takes longer. The measuring uses up a race, hence the restart.
        var frames = CountFramesToOffer();
        m_Test.Restart();
        m_Test.Race.Crash(fatal: true);
        // Stops one frame short of the offer, so that the pause and the offer fall together.
        m_Test.Host.Step(frames - 1);
        Press(Key.Escape);
        Assert.Equal((EnRaceState.Paused, false), (m_Test.Race.RaceState, Screen.RewardPanel.Shown));
        Press(Key.Escape);
        m_Test.Host.Step(20);
        Assert.True(Screen.RewardPanel.Shown);
    }

    [Fact]
    public void A_pause_in_the_moment_of_the_end_does_not_hold_the_result()
    {
        Press(Key.Escape);
        m_Test.Race.FinishGame();
        // Checked without a step in between: finishing must itself set time going again and hide
        // the HUD, although the race was paused.
        Assert.Equal((1, false), (Clock.Scale, Screen.HUDPanel.Shown));
    }

    [Fact]
    public void The_bar_of_a_new_level_begins_empty()
    {
        Screen.SinglePanel.LevelBar.UpdatePanel(24, 51);
        var bar = Screen.SinglePanel.LevelBar.Children.OfType<ProgressBar>().Single();
        Assert.Equal(0.8f, bar.Value, 0.01f);
        // The bar first heads for the end of the old level. Next dropping below 0.5 marks the
        // change to the new one, and at that moment the shown value must be 0 instead of running
        // back from the old level.
        Assert.True(m_Test.Host.StepUntil(() => bar.Next < 0.5f, 120));
        Assert.Equal(0, bar.Value);
    }

    [Fact]
    public void Coins_fly_from_where_they_are_shown_also_if_that_screen_has_just_opened()
    {
        var panel = Screen.ChallengeResultPanel;
        // The panel is opened and the flight started in the same callback, so no frame passes
        // between them in which the panel could take its place. The coin must still start within
        // 10 units of the text.
        Timers.AfterReal(0, () =>
        {
            Screen.Money.Shown = panel.Shown = panel.EarningsRect.Shown = true;
            Screen.Animate(true, panel.CashText, 100);
        });
        m_Test.Host.Step(3);
        var coin = Screen.Money.Object.GetBelow<CoinFlight>()!.Children[0];
        Assert.InRange((coin.CanvasPosition - panel.CashText.CanvasPosition).Length(), 0, 10);
    }

    [Fact]
    public void Keys_dont_reach_what_an_open_panel_covers()
    {
        Press(Key.Escape);
        Press(Key.Left);
        Press(Key.Enter);
        m_Test.Host.Step(30);
        // The pause panel lies beneath the open settings. If it still received Enter, the settings
        // might not stay open.
        Press(Key.Enter);
        Assert.True(Screen.SettingsPanel.IsOpen);
    }

    [Fact]
    public void The_brake_key_brakes_for_as_long_as_it_is_held_whatever_the_throttle_does()
    {
        var car = m_Test.Car;
        m_Test.Host.Hold(Key.Up, true);
        Assert.Equal((1, 0), (car.ThrottleInput, car.BrakeInput));
        m_Test.Host.Hold(Key.Down, true);
        Assert.Equal((0, 1), (car.ThrottleInput, car.BrakeInput));
        // Up has been held all along, so letting go of the brake must restore the throttle without
        // a new press.
        m_Test.Host.Hold(Key.Down, false);
        Assert.Equal((1, 0), (car.ThrottleInput, car.BrakeInput));
        m_Test.Host.Hold(Key.Up, false);
        Assert.Equal((0, 0), (car.ThrottleInput, car.BrakeInput));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(140, 0.5f)]
    [InlineData(300, 1)]
    public void The_stick_steers_by_how_far_it_is_pushed_and_swings_back(float way, float steer)
    {
        var stick = Screen.HUDPanel.Analog;
        // Positions are given in the stick's own coordinates and converted, so 140 to the side
        // means about half the steering and 300 all of it, wherever the stick is on the screen.
        Send(InputKind.PointerDown, stick.ToScreen(Vector2.Zero));
        Send(InputKind.PointerMove, stick.ToScreen(new Vector2(way, 0)));
        // The steering wheel always returns a little.
        Assert.Equal(steer, m_Test.Car.Steer, 0.06f);
        Send(InputKind.PointerUp, stick.ToScreen(new Vector2(way, 0)));
        m_Test.Host.Step(20);
        Assert.Equal(0, m_Test.Car.Steer);
        Assert.Equal(Vector2.Zero, Screen.HUDPanel.AnalogJoystick.Position);
    }

    /// <summary>
    /// Pointer 0 acts as the mouse and pointer 1 as a finger. A mouse can't hold the pedal and the
    /// stick at once, so the throttle it has just released comes back while it steers.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void The_throttle_stays_down_while_the_mouse_steers_but_not_for_a_finger(int pointer, float throttle)
    {
        Hold(Screen.HUDPanel.GasMain);
        Assert.Equal(1, m_Test.Car.ThrottleInput);
        LetGo();
        m_Test.Host.Step(30);
        Assert.Equal(0, m_Test.Car.ThrottleInput);
        // The second turn starts long after the pedal was released, as the first one lasted 180
        // frames. The throttle still returns, so steering with it keeps it remembered; about 120
        // idle frames end that.
        for (var turn = 0; turn < 2; turn++)
        {
            Hold(Screen.HUDPanel.Analog);
            m_Test.Host.Step(180);
            Assert.Equal(throttle, m_Test.Car.ThrottleInput);
            LetGo();
            Assert.Equal(0, m_Test.Car.ThrottleInput);
        }

        // Who has let the car coast wants no throttle with the steering.
        m_Test.Host.Step(120);
        Hold(Screen.HUDPanel.Analog);
        Assert.Equal(0, m_Test.Car.ThrottleInput);

        void Hold(Element control) => SendFrom(InputKind.PointerDown, Hands.MiddleOf(control));

        // Lifted at the default position, away from the control: the hold has to end by the
        // pointer's number, not by where it is released.
        void LetGo() => SendFrom(InputKind.PointerUp, default);

        void SendFrom(InputKind kind, Vector2 position)
        {
            Input.Send(new InputEvent(kind, Pointer: pointer, Position: position));
            m_Test.Host.Step(2);
        }
    }

    [Fact]
    public void Nitro_burns_from_one_press_to_the_next_and_its_gauge_follows()
    {
        m_Test.Cruise(100);
        var gauge = Screen.HUDPanel.NitroMain;
        m_Test.Host.Step(20);
        var full = m_Test.Car.NitroValue;
        Press(Key.N);
        m_Test.Host.Step(40);
        Assert.True(m_Test.Car.NitroValue < full - 2);
        Assert.True(gauge.IsBurning);

        // Braking interrupts the burning but doesn't switch nitro off, so it goes on after the
        // release without a second press of N.
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Down));
        m_Test.Host.Step(3);
        Assert.False(gauge.IsBurning);
        Input.Send(new InputEvent(InputKind.KeyUp, Key.Down));
        m_Test.Host.Step(3);
        Assert.True(gauge.IsBurning);

        Press(Key.N);
        m_Test.Host.Step(20);
        Assert.False(gauge.IsBurning);
        // The needle goes from 30 when empty to -210 when full; at half, 30 - 240 * 50 / 100 gives
        // -90. The tolerance of 3 allows for a needle that lags behind.
        Assert.Equal(30 - 240 * m_Test.Car.NitroValue / 100, gauge.NeedleAngle, 3f);
    }

    [Fact]
    public void A_gamepad_drives_and_its_choice_in_the_pause_fires_no_nitro()
    {
        Input.SetAxis(PadAxis.LeftX, 0.5f);
        Input.SetAxis(PadAxis.RightTrigger, 1);
        m_Test.Host.Step(2);
        Assert.Equal(0.5f, m_Test.Car.Steer, 0.06f);
        Input.SetAxis(PadAxis.LeftX, 0);
        // A thumb that steers also pushes the stick a little down.
        Input.SetAxis(PadAxis.LeftY, -0.4f);
        var speed = m_Test.Car.ForwardSpeedKmh;
        m_Test.Host.Step(60);
        // Had the slight downward push counted as braking, the car couldn't have gained 10 km/h in
        // 60 frames.
        Assert.True(m_Test.Car.ForwardSpeedKmh > speed + 10);

        Press(Key.PadStart);
        // The same button confirms in the pause and fires nitro on the road. This press must do
        // the first alone; the one after resuming does the second.
        Press(Key.PadSouth);
        m_Test.Host.Step(30);
        Assert.Equal(EnRaceState.Running, m_Test.Race.RaceState);
        Assert.False(Screen.HUDPanel.NitroMain.IsBurning);
        Press(Key.PadSouth);
        m_Test.Host.Step(10);
        Assert.True(Screen.HUDPanel.NitroMain.IsBurning);
    }

    [Fact]
    public void Automatic_throttle_drives_until_a_press_on_the_road_brakes()
    {
        SettingsManager.Instance.AutoThrottle = true;
        m_Test.Host.Step(120);
        var speed = m_Test.Car.ForwardSpeedKmh;
        var pad = Screen.HUDPanel.AutoThrottle;
        Send(InputKind.PointerDown, pad.ToScreen(Vector2.Zero));
        m_Test.Host.Step(60);
        Assert.True(m_Test.Car.ForwardSpeedKmh < speed);
        Assert.True(Screen.HUDPanel.AutoThrottleIndicator.Shown);
        Send(InputKind.PointerUp, pad.ToScreen(Vector2.Zero));
        // Measured again, since the car has slowed down and must now gain speed from here.
        speed = m_Test.Car.ForwardSpeedKmh;
        m_Test.Host.Step(60);
        Assert.True(m_Test.Car.ForwardSpeedKmh > speed);
    }

    [Fact]
    public void Whoever_switches_the_throttle_to_automatic_is_told_how_to_brake()
    {
        // Escape, Left and Enter open the settings, the next three keys reach and flip the option,
        // and the last Escape returns to the pause. The explanation waits until the race goes on.
        foreach (var key in (Key[])[Key.Escape, Key.Left, Key.Enter, Key.E, Key.Down, Key.Left, Key.Escape]) Press(key);
        Assert.True(SettingsManager.Instance.AutoThrottle);
        Assert.False(Screen.TutorialPanel.Shown);
        Press(Key.Escape);
        m_Test.Host.Step(20);
        Assert.True(Screen.TutorialPanel.AutoThrottleMain.Shown);
        m_Test.Race.Crash(fatal: true);
        Assert.True(m_Test.Host.StepUntil(() => Screen.RewardPanel.Shown, 300));
        m_Test.Host.Step(2);
        // The offer after the crash must not share the screen with the explanation.
        Assert.False(Screen.TutorialPanel.Shown);
    }

    [Fact]
    public void The_score_runs_after_the_real_one_in_growing_steps()
    {
        var shown = new List<long>();
        m_Test.Race.UpdateScore(300);
        for (var i = 0; i < 30; i++)
        {
            m_Test.Host.Step();
            if (shown.Count == 0 || shown[^1] != Screen.HUDPanel.ScoreText.Value) shown.Add(Screen.HUDPanel.ScoreText.Value);
        }

        // Steps of 61 lead to 244; another would give 305, so the last one ends at 300 exactly.
        Assert.Equal([61, 122, 183, 244, 300], shown);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void At_top_speed_the_shown_figures_stand_still(float fraction)
    {
        // Its cockpit also has a digital display.
        Registry.CurrentCar = "Skitter";
        m_Test.Restart();
        // With the gear fixed at 1, the top speed depends on the ratio, which is then scaled to
        // put it where the test needs it.
        var drivetrain = m_Test.Car.VehicleControl!;
        (drivetrain.AutomaticTransmission, drivetrain.Gear) = (false, 1);
        m_Test.Drive(5, car => car.TakeInputThrottle());
        // At 87.3 and a fraction of 0.5 the ratio is scaled by 87.5 / 87.3. A whole number is
        // where cutting off decimals would flicker, and a half is where rounding would, so both
        // are tried.
        drivetrain.DiffRatio *= (MathF.Floor(m_Test.Car.ForwardSpeedKmhSmooth) + fraction) / m_Test.Car.ForwardSpeedKmhSmooth;
        m_Test.Drive(2, car => car.TakeInputThrottle());
        var display = m_Test.Car.Object.GetAllBelow<IndicatorLcd>().Single().Label!;
        var shown = (Screen.HUDPanel.SpeedMain.SpeedText.Value, display.Text);
        m_Test.Drive(2, car =>
        {
            Assert.Equal(shown, (Screen.HUDPanel.SpeedMain.SpeedText.Value, display.Text));
            car.TakeInputThrottle();
        });
    }

    [Fact]
    public void After_a_fatal_crash_the_player_has_six_seconds_to_drive_on()
    {
        m_Test.Cruise(108);
        m_Test.Park(lane: 2, ahead: 10);
        Assert.True(m_Test.Host.StepUntil(() => Screen.RewardPanel.Shown, 200));
        // A little over one second of the six has passed, so the countdown shows 5.
        m_Test.Host.Step(65);
        Assert.Equal("5", Screen.RewardPanel.TimeText.Text);
        var seat = Screen.HUDPanel.SpeedMain.Parent!;
        Assert.Equal(0, seat.Alpha);
        Screen.RewardPanel.RewardedButton.Click();
        // Wait for the video and the end of the crash.
        m_Test.Host.Step(60 * 9);
        Assert.Equal(1, seat.Alpha);
        Assert.Equal((EnRaceState.Running, false), (m_Test.Race.RaceState, m_Test.Race.IsFakePaused));

        m_Test.Cruise(108);
        m_Test.Park(lane: 2, ahead: 10);
        Assert.True(m_Test.Host.StepUntil(() => Screen.RewardPanel.Shown, 400));
        // Five frames more than the six seconds, so the unanswered offer has run out and the race
        // is over.
        m_Test.Host.Step(60 * 6 + 5);
        Assert.Equal(EnRaceState.Finished, m_Test.Race.RaceState);
        Press(Key.Enter);
        // A press that comes too late for the offer must not begin another race.
        Assert.True(Screen.SinglePanel.Shown);
    }

    [Fact]
    public void Who_leaves_the_video_with_two_presses_sees_the_result_and_then_chooses()
    {
        m_Test.Race.Crash(fatal: true);
        Assert.True(m_Test.Host.StepUntil(() => Screen.RewardPanel.Shown, 300));
        m_Test.Host.Step(60);
        Press(Key.Enter);
        m_Test.Host.Step(180);
        // The last Enter arrives when the result may already be open, and it must not choose a
        // button there.
        foreach (var key in (Key[])[Key.Escape, Key.Left, Key.Enter, Key.Enter]) Press(key);
        Assert.True(Screen.SinglePanel.Shown);
        Press(Key.Right);
        // Right was pressed before the result was complete. The focus is checked once the state is
        // PostFinished, where it must rest on the garage button.
        Assert.True(m_Test.Host.StepUntil(() => m_Test.Race.RaceState == EnRaceState.PostFinished, 4000));
        m_Test.Host.Step(2);
        Assert.Same(Screen.SinglePanel.GarageButton, Focus.Current);
    }

    [Fact]
    public void The_offer_to_drive_on_waits_for_a_player_whose_gamepad_is_gone()
    {
        Input.HasGamepad = true;
        // Pulling the trigger marks the gamepad as used; losing one that was merely connected
        // wouldn't stop anything.
        Input.SetAxis(PadAxis.RightTrigger, 1);
        CountFramesToOffer();
        m_Test.Host.Step(120);
        Input.HasGamepad = false;
        // With the 120 frames before, ten seconds have gone by, more than the offer's six. Cancel
        // must still work while the gamepad is missing.
        m_Test.Host.Step(60 * 8);
        Assert.True(Screen.RewardPanel.Shown);
        Screen.RewardPanel.CancelButton.Click();
        m_Test.Host.Step(5);
        Assert.False(Screen.RewardPanel.Shown);
    }

    /// <summary>
    /// Restarts the race, crashes fatally and steps until the offer appears, failing after 300
    /// frames. Returns how many frames that took and leaves the offer open for the caller.
    /// </summary>
    private int CountFramesToOffer()
    {
        m_Test.Restart();
        m_Test.Race.Crash(fatal: true);
        var before = Clock.Frame;
        Assert.True(m_Test.Host.StepUntil(() => Screen.RewardPanel.Shown, 300));
        return (int)(Clock.Frame - before);
    }

    private void Press(Key key) => m_Test.Host.Press(key);

    private void Send(InputKind kind, Vector2 position) => m_Test.Host.Point(kind, position);
}
