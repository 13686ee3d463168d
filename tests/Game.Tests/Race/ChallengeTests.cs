/*
 * Plays runs of the challenge mode step by step and checks how they are won, lost, paused and
 * revived. The tests mostly get their race from Begin, which picks mode and level, and drive past
 * the countdown of about three seconds before they count on a running race. From there they steer,
 * move or crash the car directly and read the outcome from the race's state, winner, crash count
 * and remaining time. Those that look at panels ask for the interface too and reach it through the
 * static IngameUI.Instance.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Tests.Race;

public sealed class ChallengeTests
{
    [Fact]
    public void A_course_is_won_at_its_finish_line_with_the_time_of_its_checkpoint()
    {
        var test = Begin(level: 2);
        Assert.Equal(EnRaceState.Preparing, test.Race.RaceState);
        // A race can't be paused while it still counts down, so the request is refused and the
        // state goes on to Running.
        Assert.False(test.Race.PauseGame());
        test.Drive(3.1f);
        Assert.Equal(EnRaceState.Running, test.Race.RaceState);

        var passed = new List<int>();
        test.Race.CheckpointPassed += passed.Add;
        test.Cruise(150);
        test.DriveUntil(() => passed.Count > 0);
        // The checkpoint adds its 27.5 seconds to what is left of the first 33.5 instead of
        // replacing it. After 20 seconds of racing, for example, 61 - 20 = 41 would remain.
        Assert.Equal(33.5f + 27.5f - GameManager.RaceTime, test.Race.TimeRemaining, 0.1f);

        test.DriveUntil(() => test.Race.RaceState == EnRaceState.Finished);
        Assert.Equal(EnWinner.User, test.Race.MultiplayerWinner);
        var line = test.Race.FinishLine!.Position.Z;
        Assert.Equal(1200 + GameManager.StartPosition, line);
        Assert.InRange(test.Car.Position.Z, line, line + 3);

        // The car slides to a halt behind the line.
        test.Drive(2);
        // The slide is read from the model, InGarageCar, which has turned away from straight ahead
        // by now. Three seconds later the car must stand 10 metres behind the line and face
        // forward again.
        Assert.InRange(test.Car.InGarageCar!.Position.Z, line + 8, line + 60);
        Assert.True(MathF.Abs(test.Car.InGarageCar.Forward.X) > 0.2f, $"heading {test.Car.InGarageCar.Forward}");
        // Headlights, shadow and rain must stay with the car's model.
        Assert.InRange(Vector3.Distance(test.Car.InGarageCar.Position, test.Car.Position), 0, 0.3f);
        test.Drive(3);
        Assert.Equal(line + 10, test.Car.Position.Z, 0.01f);
        Assert.Equal(Vector3.UnitZ, test.Car.Object.Forward);
        Assert.Equal(0, test.Errors);
    }

    [Fact]
    public void A_course_has_time_to_collect_and_obstacles_to_avoid()
    {
        var test = Begin(level: 4);
        var collected = new List<int>();
        test.Race.TimePickupCollected += collected.Add;
        test.Drive(3.1f);
        test.Cruise(150, lane: 3);
        test.DriveUntil(() => test.Car.Position.Z > GameManager.StartPosition + 390);
        Assert.Equal([0], collected);

        test = Begin(level: 6);
        test.Drive(3.1f);
        test.Cruise(150, lane: 1);
        // The parked car stands level with the obstacle but one lane beside it, so that the crash
        // carries the player past it.
        test.Park(lane: 2, ahead: test.Race.Course.Obstacles[0].Position.Z - test.Car.Position.Z);
        test.DriveUntil(() => test.Race.CrashCount == 1);
        Assert.InRange(test.Car.Position.Z, GameManager.StartPosition + 345, GameManager.StartPosition + 357);
        test.DriveUntil(() => test.Car.Position.Z > GameManager.StartPosition + 400);
        // The crash threw the car past the parked one, which is no overtake.
        Assert.Equal((1, 0), (test.Race.CrashCount, test.Race.TotalOvertakes));
    }

    [Fact]
    public void Who_comes_back_before_an_obstacle_passes_it_without_another_crash()
    {
        var test = Begin(level: 6);
        test.Drive(3.1f);
        var obstacle = test.Race.Course.Obstacles[0].Position;
        // The car returns at the obstacle's own X, 17 metres before it. Six seconds are enough to
        // get past and for the blinking to end, so a crash count of 0 shows that the obstacle did
        // no harm.
        test.Car.CrashRespawn(obstacle.X, obstacle.Z - 17);
        test.Drive(6);
        Assert.True(test.Car.Position.Z > obstacle.Z + 5);
        Assert.Equal((0, false), (test.Race.CrashCount, test.Car.Blinking));
    }

    [Fact]
    public void One_crash_more_than_allowed_ends_a_level()
    {
        var test = Begin(level: 3, withInterface: true);
        test.Drive(3.1f);
        var returned = 0;
        test.Race.PlayerReturned += () => returned++;
        // Level 3 forgives three crashes. Each of them brings the car back within 1.2 seconds,
        // which makes returned 3; the fourth still counts but ends the run as a draw, while the
        // display stops at 0 crashes left.
        for (var crash = 1; crash <= 4; crash++)
        {
            Assert.Equal(EnRaceState.Running, test.Race.RaceState);
            test.Race.Crash(fatal: true);
            Assert.Equal(crash, test.Race.CrashCount);
            test.Drive(1.2f);
        }

        Assert.Equal((EnRaceState.Finished, EnWinner.Draw, 3), (test.Race.RaceState, test.Race.MultiplayerWinner, returned));
        Assert.Equal("CRASHES LEFT: 0", IngameUI.Instance!.HUDPanel.ChallengeHUD.CheckpointText.Text);
    }

    [Fact]
    public void The_goal_follows_a_language_that_is_chosen_in_the_pause()
    {
        Begin(level: 3, withInterface: true).Drive(3.1f);
        Localization.Instance.CurrentLanguage = "German";
        Assert.Equal("CRASHS ÜBRIG: 3", IngameUI.Instance!.HUDPanel.ChallengeHUD.CheckpointText.Text);
    }

    [Fact]
    public void A_pause_holds_a_run_that_its_last_crash_is_about_to_end()
    {
        var test = Begin(level: 3);
        test.Drive(3.1f);
        for (var crash = 0; crash < 4; crash++)
        {
            // No time passes after the fourth crash, so the pause comes while the run is lost but
            // not yet ended. Two seconds of pause are longer than the crash needs to end it, which
            // shows that this wait stands still too.
            if (crash > 0) test.Drive(1.2f);
            test.Race.Crash(fatal: true);
        }

        test.Race.PauseGame();
        test.Drive(2);
        Assert.Equal(EnRaceState.Paused, test.Race.RaceState);
        test.Race.ResumeGame();
        test.Drive(1.1f);
        Assert.Equal(EnRaceState.Finished, test.Race.RaceState);
    }

    [Fact]
    public void The_count_is_heard_again_when_a_paused_run_is_begun_anew()
    {
        var test = Begin(level: 1);
        test.Drive(3.1f);
        test.Race.PauseGame();
        test.Restart();
        Assert.Equal((EnRaceState.Preparing, false), (test.Race.RaceState, Mixer.Paused));
    }

    [Fact]
    public void A_gamepad_lost_in_the_countdown_holds_the_race_as_it_begins()
    {
        var test = Begin(level: 1, withInterface: true);
        Input.HasGamepad = true;
        Input.SetAxis(PadAxis.RightTrigger, 1);
        test.Drive(1);
        // The gamepad goes after one second, when the countdown still refuses a pause. The race
        // must remember the loss and hold itself as it starts, since after four seconds in all it
        // would otherwise be Running.
        Input.HasGamepad = false;
        test.Drive(3);
        Assert.Equal(EnRaceState.Paused, test.Race.RaceState);
    }

    [Fact]
    public void When_time_runs_out_the_run_can_be_revived()
    {
        var test = Begin(level: 1);
        test.Drive(3.1f);
        var over = 0;
        test.Race.FatalCrashedSinglePlayer += () => over++;
        OnlineServicePF.ChallengeReviveTimeBonusOvertake = 10;
        test.Drive(test.Race.TimeRemaining + 1);
        Assert.Equal((1, 0f, 0), (over, test.Race.TimeRemaining, test.Race.CrashCount));

        test.Race.PauseFake();
        test.Drive(1);
        test.Race.ResumeFake();
        // Going on grants the 10 seconds set above, and one of them has passed at the check, which
        // leaves 9. The fake pause before it must not announce the end a second time.
        test.Race.ContinueAfterCrashSingleplayer = true;
        test.Drive(1);
        Assert.Equal(9, test.Race.TimeRemaining, 0.1f);
        Assert.Equal(1, over);
    }

    [Fact]
    public void Who_gives_up_when_time_is_over_has_lost_though_the_car_still_rolls_over_the_line()
    {
        var test = Begin(level: 0, withInterface: true);
        test.Drive(3.1f);
        test.Drive(test.Race.TimeRemaining);
        Assert.True(test.Host.StepUntil(() => IngameUI.Instance!.RewardPanel.Shown, 300));
        // The car is put behind the line while the offer to continue is open. Being there wins
        // nothing any more: after the refusal the race is over with a draw.
        test.Car.Position = test.Car.Position with { Z = test.Race.FinishLine!.Position.Z + 1 };
        test.Drive(1.5f);
        test.Host.Click(IngameUI.Instance!.RewardPanel.CancelButton);
        test.Drive(1);
        Assert.Equal((true, EnWinner.Draw), (test.Race.IsOver, test.Race.MultiplayerWinner));
    }

    /// <summary>
    /// Two presses of A end in third gear, A and then Z in first, so each press shifts by one from
    /// first. The presses take 1.2 seconds and fall within the countdown.
    /// </summary>
    [Theory]
    [InlineData(1, Key.A, Key.Z)]
    [InlineData(3, Key.A, Key.A)]
    public void Gears_chosen_during_the_countdown_are_in_at_the_start(int gear, params Key[] keys)
    {
        var test = Begin(level: 0, withInterface: true);
        SettingsManager.Instance.AutoTransmission = false;
        foreach (var key in keys)
        {
            test.Host.Press(key);
            test.Drive(0.6f);
        }

        test.Drive(3);
        Assert.Equal((EnRaceState.Running, gear), (test.Race.RaceState, test.Car.Gear));
    }

    [Fact]
    public void A_run_revived_while_the_car_still_blinks_goes_on_in_the_middle_of_the_road()
    {
        var test = Begin(level: 0);
        test.Drive(3.1f);
        test.Drive(test.Race.TimeRemaining - 1.5f);
        var returned = 0;
        test.Race.PlayerReturned += () => returned++;
        test.Race.CrashRespawn();
        test.DriveUntil(() => returned == 1);
        // Time runs out while the car still blinks and is steered away from the middle. Going on
        // then has to place it anew, at X 0 with about 30 km/h, rather than leave it where it had
        // drifted.
        test.Drive(test.Race.TimeRemaining + 0.1f, car => car.TakeInputRight());
        Assert.True(test.Car.Blinking && test.Car.Position.X > 0.5f);

        test.Race.ContinueAfterCrashSingleplayer = true;
        test.DriveUntil(() => returned == 2);
        test.Drive(0.1f);
        Assert.Equal(0, test.Car.Position.X, 0.1f);
        Assert.Equal(30, test.Car.ForwardSpeedKmh, 2f);
    }

    /// <param name="crashes">Then the car would come back behind the line.</param>
    [Theory]
    [InlineData(0.1f, 5, false)]
    [InlineData(0.7f, 20, true)]
    public void Time_that_runs_out_just_before_the_line_wins_nothing(float secondsLeft, float metresLeft, bool crashes)
    {
        var test = Begin(level: 0);
        test.Drive(3.1f);
        test.Drive(test.Race.TimeRemaining - secondsLeft);
        test.Cruise(140);
        // At 140 km/h the car covers about 3.9 metres in 0.1 seconds, too little for the 5 that
        // are left. In 0.7 seconds it would cover 27, more than the 20 left, so there the crash is
        // what keeps it from the line.
        test.Car.Position = test.Car.Position with { Z = test.Race.FinishLine!.Position.Z - metresLeft };
        if (crashes) test.Race.Crash(fatal: true);
        test.Drive(3, car => car.TakeInputThrottle());
        Assert.Equal((0f, EnRaceState.Running), (test.Race.TimeRemaining, test.Race.RaceState));
        Assert.True(test.Car.Position.Z < test.Race.FinishLine.Position.Z);
    }

    [Fact]
    public void One_crash_too_many_just_before_the_line_wins_nothing()
    {
        var test = Begin(level: 3);
        test.Drive(3.1f);
        for (var crash = 0; crash < 3; crash++)
        {
            test.Race.Crash(fatal: true);
            test.Drive(4);
        }

        test.Cruise(140);
        // Three crashes are used up and the line is 5 metres away, about 0.13 seconds at this
        // speed. The fatal crash must decide the run before the car can slide across and win.
        test.Car.Position = test.Car.Position with { Z = test.Race.FinishLine!.Position.Z - 5 };
        test.Race.Crash(fatal: true);
        test.Drive(1.2f);
        Assert.Equal((EnRaceState.Finished, EnWinner.Draw), (test.Race.RaceState, test.Race.MultiplayerWinner));
    }

    [Fact]
    public void Who_loses_far_from_the_finish_line_still_sees_the_car_before_it()
    {
        var test = Begin(level: 19);
        test.Drive(4);
        // Finishing far from the line moves the car to the same place as a win does, 10 metres
        // behind the line, and the camera has to be there with it.
        test.Race.FinishGame();
        test.Drive(1);
        Assert.InRange(Vector3.Distance(test.Car.Position, test.Race.MainCamera!.Object.Position), 0, 20);
        Assert.Equal(test.Race.FinishLine!.Position.Z + 10, test.Car.Position.Z, 0.1f);
    }

    /// <summary>For the picture beside the result the car moves to another lane.</summary>
    [Fact]
    public void Who_loses_beside_an_obstacle_doesnt_see_the_car_in_it()
    {
        var test = Begin(level: 14);
        test.Drive(4);
        var obstacle = test.Race.Course.Obstacles[1];
        test.Car.Position = obstacle.Position with { X = test.Race.Map!.Lanes[0], Y = 0 };
        test.Race.FinishGame();
        test.Drive(1);
        Assert.Equal((obstacle.Position.X, obstacle.Position.Z), (test.Car.Position.X, test.Car.Position.Z));
        Assert.False(obstacle.Active);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void The_first_levels_always_leave_a_lane_open(int level)
    {
        for (var seed = 1; seed <= 3; seed++)
        {
            var test = new TestRace(() =>
            {
                // Use the tables' traffic density; that of the tests is low.
                RemoteConfiguration.Receive(new("", new JsonObject
                {
                    ["TrafficDensitySettings"] = """{"Settings": {"High": {"ChallengeSeparationParam": 35}}}""",
                }));
                RaceContext.Choose(RaceKind.Challenge);
                GameManager.CurrentChallengeModeLevelIndex = level;
            }, traffic: true, host: new GameHost(seed));
            Scene.Current.Add("Driver").Add<CarefulDriver>();
            for (var moment = 0; moment < 60; moment++)
            {
                test.Drive(0.5f);
                Assert.False(IsRoadClosed(test));
            }
        }
    }

    /// <summary>Whether cars in all lanes leave less than a few lengths between them, in the player's sight.</summary>
    private static bool IsRoadClosed(TestRace test)
    {
        var ahead = test.Traffic.Where(car => car.Position.Z - test.Car.Position.Z is > 20 and < 150).ToList();
        // Takes each car in turn as the nearest of a group and counts the lanes of the cars less
        // than 20 metres beyond it, itself included. With four lanes, cars at 50, 55, 60 and 69
        // metres in different lanes close the road; with the last at 71 it stays open.
        return ahead.Exists(last => ahead
            .Where(car => car.Position.Z - last.Position.Z is >= 0 and < 20)
            .Select(car => car.CurrentLaneIndex).Distinct().Count() == test.Race.Map!.Lanes.Count);
    }

    /// <summary>
    /// Mode and level are set in the setup action handed to TestRace, because the course depends on
    /// them.
    /// </summary>
    private static TestRace Begin(int level, bool withInterface = false) => new(() =>
    {
        RaceContext.Choose(RaceKind.Challenge);
        GameManager.CurrentChallengeModeLevelIndex = level;
    }, withInterface: withInterface);
}
