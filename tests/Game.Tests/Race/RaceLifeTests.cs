using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Tests.Race;

public sealed class RaceLifeTests
{
    [Fact]
    public void An_endless_race_is_rolling_at_once_and_traffic_never_runs_dry()
    {
        var test = new TestRace(traffic: true);
        Assert.Equal(EnRaceState.Running, test.Race.RaceState);
        Assert.True(test.Car.ForwardSpeedMs > 5);
        Assert.Contains(test.Car.Position.X, test.Race.Map!.Lanes);
        var (fewest, farthest) = (int.MaxValue, 0f);
        for (var second = 0; second < 400 && test.Race.WorldOrigin == 0; second++)
        {
            // Drives straight ahead. The race continues after each crash.
            test.Race.ContinueAfterCrashSingleplayer = true;
            test.Drive(1, car => car.TakeInputThrottle());
            farthest = MathF.Max(farthest, test.Car.Position.Z);
            if (second > 10) fewest = Math.Min(fewest, test.TrafficOnTheRoad);
        }

        test.Drive(10, car => car.TakeInputThrottle());
        Assert.Equal(-2000, test.Race.WorldOrigin);
        Assert.InRange(farthest, 400, 505);
        Assert.InRange(test.Car.DistanceM, 2500, 3000);
        Assert.True(Math.Min(fewest, test.TrafficOnTheRoad) >= 3, $"only {fewest} cars");
        Assert.Equal(0, test.Errors);
    }

    [Fact]
    public void No_car_appears_before_the_eyes_of_who_waits_for_the_start()
    {
        var test = new TestRace(() => RaceContext.Choose(RaceKind.Challenge), traffic: true);
        HashSet<CarAI> known = [.. test.Traffic];
        test.Drive(5, car =>
        {
            car.TakeInputThrottle();
            foreach (var other in test.Traffic)
                if (known.Add(other)) Assert.True(other.Position.Z - car.Position.Z > 220);
        });
    }

    [Fact]
    public void A_slow_race_is_shown_to_its_end_as_it_was_driven_and_lowers_the_quality_afterwards()
    {
        var test = new TestRace(() => Registry.Quality = Quality.Medium);
        test.Drive(1);
        for (var second = 0; second < 20; second++) DrawRate.Count(1);
        test.Drive(1);
        test.Race.FinishGame();
        test.Drive(1);
        Assert.Equal((Quality.Low, (int)Quality.Medium), (Registry.Quality, PictureQuality.Level));
        test.Restart();
        Assert.Equal((int)Quality.Low, PictureQuality.Level);
    }

    [Fact]
    public void A_pause_holds_the_race_and_its_clock()
    {
        var test = new TestRace();
        test.Drive(1, car => car.TakeInputThrottle());
        Assert.True(test.Race.PauseGame());
        Assert.False(test.Race.PauseGame());
        var (place, time) = (test.Car.Position, GameManager.RaceTime);
        test.Drive(2, car => car.TakeInputThrottle());
        Assert.Equal((place, time), (test.Car.Position, GameManager.RaceTime));
        test.Race.ResumeGame();
        test.Drive(1, car => car.TakeInputThrottle());
        Assert.True(test.Car.Position.Z > place.Z + 5);
        Assert.Equal(time + 1, GameManager.RaceTime, 0.05f);
    }

    [Fact]
    public void Without_an_answer_of_the_services_the_result_opens_after_seven_seconds()
    {
        var test = new TestRace();
        test.Drive(2);
        var states = new List<EnRaceState>();
        test.Race.GameStateChanged += () => states.Add(test.Race.RaceState);
        test.Race.FinishGame();
        test.Race.FinishGame();
        test.Drive(6.8f);
        Assert.Equal(EnRaceState.Finished, test.Race.RaceState);
        test.Drive(0.4f);
        Assert.Equal([EnRaceState.Finished, EnRaceState.PostFinished], states);
        Assert.Equal(-1, test.Race.SessionTotalMoney);
        Assert.Equal(2, GameManager.RaceTime, 0.1f);
    }

    [Theory]
    [InlineData("at the start")]
    [InlineData("while running")]
    [InlineData("while paused")]
    [InlineData("in the middle of a crash")]
    [InlineData("while an offer holds the game")]
    [InlineData("after the finish")]
    public void A_race_can_be_left_and_begun_anew(string moment)
    {
        var test = new TestRace();
        if (moment != "at the start") test.Cruise(130);
        switch (moment)
        {
            case "while paused": test.Race.PauseGame(); break;
            case "in the middle of a crash": test.Race.Crash(fatal: true); break;
            case "while an offer holds the game": test.Race.PauseFake(); break;
            case "after the finish": test.Race.FinishGame(); break;
        }

        var first = test.Race;
        test.Restart();
        Assert.NotSame(first, test.Race);
        test.Drive(1, car => car.TakeInputThrottle());
        Assert.Equal(EnRaceState.Running, test.Race.RaceState);
        Assert.True(test.Race.MainCamera!.Object.Active);
        Assert.True(test.Car.Position.Z > GameManager.StartPosition + 5);

        SceneLoader.Register("elsewhere", _ => { });
        SceneLoader.Load("elsewhere");
        test.Host.Step(600);
        Assert.Null(GameManager.Instance);
        Assert.Equal((1, 0), (Clock.Scale, test.Errors));
    }

    [Theory]
    [InlineData(false, 14f)]
    [InlineData(false, 19f, -14f)]
    [InlineData(true, 14f)]
    public void Cars_beside_the_one_ahead_hold_nobody_up_for_long(bool isChallenge, params float[] beside)
    {
        var test = new TestRace(() =>
        {
            GameManager.MapName = "Map2";
            if (isChallenge) RaceContext.Choose(RaceKind.Challenge);
        }, traffic: true);
        test.DriveUntil(() => test.Race.RaceState == EnRaceState.Running);
        test.Cruise(40);
        CarAI[] row = [.. test.Race.Traffic.Take(1 + beside.Length)];
        for (var i = 0; i < row.Length; i++)
        {
            row[i].AvarageSpeedMs = i == 0 ? 11 : beside[i - 1] < 0 ? 15 : 13;
            row[i].ResetActivateCar(i == 0 ? 2 : 3, test.Car.Position.Z + (i == 0 ? 14 : beside[i - 1]));
        }

        test.Drive(25, car =>
        {
            foreach (var other in test.Race.Traffic)
                if (!row.Contains(other)) other.Object.Active = false;
            if (car.ForwardSpeedKmh < 38 && row[0].Position.Z - car.Position.Z > 12) car.TakeInputThrottle();
        });
        Assert.True(row[0].Position.Z > test.Car.Position.Z);
        // Some fall back, others leave.
        Assert.All(row[1..], car => Assert.False(car.Position.Z - test.Car.Position.Z is > -10 and < 30));
    }
}
