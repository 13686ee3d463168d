using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Tests.Race;

public sealed class ScoringTests
{
    [Fact]
    public void Quick_overtakes_make_a_combo_whose_points_arrive_when_it_ends()
    {
        var test = new TestRace();
        test.Cruise(120);
        var (sides, finished) = (new List<bool>(), 0);
        test.Race.OverTook += sides.Add;
        test.Race.ComboFinished += () => finished++;
        test.Park(lane: 3, ahead: 20);
        test.Park(lane: 1, ahead: 50);
        test.Drive(2.5f, Throttle);
        Assert.Equal([false, true], sides);
        Assert.Equal((2, 15), (test.Race.CurrentCombo, test.Race.TotalCurrentComboScore));
        var distancePoints = test.Race.Score;
        Assert.InRange(distancePoints, 2, 6);

        test.Drive(4, Throttle);
        Assert.Equal(1, finished);
        Assert.Equal((2, 15, 0), (test.Race.TotalOvertakes, test.Race.SessionComboScore, test.Race.TotalCurrentComboScore));
        Assert.InRange(test.Race.Score - distancePoints, 15, 25);
    }

    [Fact]
    public void Points_arrive_half_a_second_after_they_were_earned_each_sum_by_itself()
    {
        var drive = new TestDrive();
        var score = new RaceScore(drive.Race);
        score.AddSoon(5);
        drive.Drive(0.3f);
        score.AddSoon(30);
        drive.Drive(0.3f);
        Assert.Equal(5, score.Points);
        drive.Drive(0.3f);
        Assert.Equal(35, score.Points);
    }

    /// <summary>A car close ahead stops the view so soon that the points are still on their way.</summary>
    [Fact]
    public void A_crash_that_ends_the_run_counts_the_points_of_the_last_combo()
    {
        var test = new TestRace();
        test.Cruise(170);
        test.Park(lane: 3, ahead: 20);
        test.Drive(1, Throttle);
        var (distancePoints, final) = (test.Race.Score, 0);
        test.Race.FatalCrashedSinglePlayer += () => final = test.Race.Score;
        test.Park(lane: 2, ahead: 20);
        test.Race.Crash(fatal: true);
        Assert.True(test.Host.StepUntil(() => final > 0, 45));
        Assert.InRange(final, distancePoints + 5, distancePoints + 6);
        test.Drive(1);
        Assert.Equal(final, test.Race.Score);
    }

    [Theory]
    [InlineData("Map1", 2, 1, 1)]
    [InlineData("Map1", 2, 0, 0)]
    [InlineData("Map3", 1, 2, 1)]
    [InlineData("Map3", 2, 0, 0)]
    public void Who_passes_a_car_in_the_next_lane_has_overtaken_it_however_wide_the_lanes_are(string map, int lane, int parked, int overtakes)
    {
        var test = new TestRace(() => GameManager.MapName = map);
        test.Cruise(120, lane);
        test.Park(parked, ahead: 20);
        test.Drive(1.5f, Throttle);
        Assert.Equal(overtakes, test.Race.TotalOvertakes);
    }

    [Theory]
    [InlineData(90, false, 0)]
    [InlineData(120, false, 5)]
    [InlineData(120, true, 10)]
    public void An_overtake_counts_from_100_kmh_on_and_twice_under_nitro(int speedKmh, bool nitro, int points)
    {
        var test = new TestRace();
        test.Cruise(speedKmh);
        test.Park(lane: 3, ahead: 10);
        test.Drive(0.8f, car =>
        {
            // Enough throttle to hold the speed, not to raise it past the limit.
            if (speedKmh > 100) car.TakeInputThrottle();
            if (nitro) car.TakeInputNitro();
        });
        Assert.Equal(points, test.Race.TotalCurrentComboScore);
    }

    [Fact]
    public void Slow_stretches_of_road_earn_no_distance_points_afterwards()
    {
        var test = new TestRace();
        test.Cruise(40);
        test.Drive(8, car => car.Brake(0.12f));
        Assert.Equal(0, test.Race.Score);
        test.Car.VehicleControl!.ForceSpeedTo(1.5f, test.Car.Position.Z, 80);
        test.Drive(0.1f, Throttle);
        Assert.Equal(1, test.Race.Score);
    }

    [Fact]
    public void A_streak_in_the_opposing_lane_survives_a_short_return_and_grows_dearer()
    {
        var test = new TestRace(() => GameManager.MapName = "Map2", withInterface: true);
        var shown = IngameUI.Instance!.HUDPanel.OpposingLaneMain.OpposingLaneDurationText;
        test.Cruise(150, lane: 1);
        var left = 0;
        test.Race.OpposingLaneLeft += () => left++;
        test.Drive(4, Throttle);
        MoveTo(test, 2);
        test.Drive(1, Throttle);
        Assert.True(test.Race.OpposingLaneDuration > 3.9f);
        MoveTo(test, 1);
        test.Drive(4, Throttle);
        Assert.InRange(test.Race.TotalCurrentOpposingLaneScore, 30, 35);

        MoveTo(test, 2);
        test.Drive(2, Throttle);
        Assert.Equal(2, left);
        Assert.Equal(0, test.Race.OpposingLaneDuration);
        Assert.InRange(test.Race.SessionOpposingLaneScore, 30, 35);
        Assert.InRange(test.Race.TotalOpposingLaneDuration, 7.9f, 8.5f);
        // The display keeps them while it slides away.
        Assert.InRange(shown.Value, 79, 85);
    }

    private static void MoveTo(TestRace test, int lane) =>
        test.Car.Position = test.Car.Position with { X = test.Race.Map!.Lanes[lane] };

    private static void Throttle(GameCar car) => car.TakeInputThrottle();
}
