/*
 * Checks what a collision does to the car, the view, the gamepad and the count of crashes.
 * TestRace gives a running race, Cruise brings the car to a speed in a lane, lane 2 if none is
 * named, and Park puts a standing car in its way. Drive then advances time and calls its delegate,
 * so that a test can steer or collect extremes as it goes. After a fatal crash the driver's camera
 * hands over to the race's CrashCam, which coasts on until the run continues and the driver's
 * camera returns.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Tests.Race;

public sealed class CrashTests
{
    [Fact]
    public void A_light_hit_slows_the_car_and_costs_nothing_else()
    {
        var test = new TestRace();
        test.Cruise(30);
        test.Park(lane: 2, ahead: 8);
        // The lowest speed is kept along the way, because the car may have gathered speed again by
        // the end.
        var slowest = float.MaxValue;
        test.Drive(1.5f, car => slowest = MathF.Min(slowest, car.ForwardSpeedKmh));
        Assert.Equal(0, test.Race.CrashCount);
        Assert.InRange(slowest, 10, 24);
        Assert.Equal(EnRaceState.Running, test.Race.RaceState);
    }

    [Fact]
    public void A_fatal_crash_stops_an_endless_run_until_it_is_continued()
    {
        var test = new TestRace();
        test.Cruise(108);
        var (before, after) = (0, 0);
        test.Race.FatalCrashedSinglePlayerPre += () => before++;
        test.Race.FatalCrashedSinglePlayer += () => after++;
        var traffic = test.Park(lane: 2, ahead: 10);
        Assert.True(test.Host.StepUntil(() => before > 0, 60));
        // The camera's place at the crash is the zero point for measuring how far the view coasts,
        // and later how far ahead the car comes back.
        var place = test.Race.MainCamera!.Object.Position.Z;

        // At first the camera stays in the car, and shows what was hit.
        test.Drive(0.25f, car => car.TakeInputThrottle());
        Assert.True(test.Race.MainCamera.Object.Active && traffic.Object.Active);
        Assert.InRange(traffic.Position.Z - test.Car.Position.Z, 3, 7);
        test.Drive(0.1f);
        Assert.False(test.Race.MainCamera.Object.Active || traffic.Object.Active);
        // Otherwise distant houses would suddenly stand there.
        Assert.Equal(test.Race.MainCamera.Far, test.Race.CrashCam!.Get<Camera>()!.Far);

        // The camera moves evenly, independent of the physics steps.
        for (var frame = 0; frame < 12; frame++)
        {
            var last = test.Race.CrashCam.Position.Z;
            test.Host.Step();
            // At 60 steps a second, 0.2 to 0.4 metres mean 12 to 24 m/s, slower than the 30 m/s
            // (108 km/h) of the car before the crash.
            Assert.InRange(test.Race.CrashCam.Position.Z - last, 0.2f, 0.4f);
        }

        // Another hit just after it belongs to the same crash.
        test.Park(lane: 2, ahead: 3);
        test.Drive(0.9f, car => car.TakeInputThrottle());
        Assert.Equal((1, 1, 1), (before, after, test.Race.CrashCount));
        Assert.InRange(test.Race.CrashCam!.Position.Z - place, 12, 16);

        // The run stays stopped until this flag is set. The car then comes back in the middle of
        // the road, about as far on as the view had coasted, and not at the place of the crash.
        test.Race.ContinueAfterCrashSingleplayer = true;
        test.Drive(0.5f);
        Assert.True(test.Race.MainCamera.Object.Active);
        Assert.True(test.Car.Blinking);
        Assert.Equal(0, test.Car.Position.X, 0.1f);
        Assert.True(test.Car.Position.Z > place + 12);
        test.Drive(2.5f, car => car.TakeInputThrottle());
        Assert.False(test.Car.Blinking);
        Assert.Equal(1, after);
    }

    [Fact]
    public void The_gamepad_feels_nitro_until_the_driver_brakes_or_crashes()
    {
        var test = new TestRace();
        var felt = new List<float>();
        // Receives the rumble in place of a real gamepad and notes the strength of the heavy motor
        // at each call. The single 0.6 after half a second of nitro shows that it is sent when it
        // changes, not in each step.
        Input.Rumble = (heavy, _, _) => felt.Add(heavy);
        Registry.VibrationEnabled = true;
        test.Cruise(108);
        test.Drive(0.5f, Burn);
        Assert.Equal([0.6f], felt);
        test.Drive(0.1f, car =>
        {
            Burn(car);
            car.TakeInputBrake();
        });
        Assert.Equal([0.6f, 0], felt);

        test.Drive(0.5f, Burn);
        felt.Clear();
        test.Park(lane: 2, ahead: 10);
        test.Drive(1.2f, Burn);
        // Both jolts of the crash, and nothing that would end them early.
        Assert.Equal([1, 1], felt);

        static void Burn(GameCar car)
        {
            car.TakeInputThrottle();
            car.TakeInputNitro();
        }
    }

    [Fact]
    public void The_cockpit_of_a_car_that_comes_back_flashes_at_most_three_times_a_second()
    {
        var test = new TestRace();
        test.Car.CrashRespawn(0, test.Car.Position.Z);
        var eyes = test.Race.MainCamera!;
        var changes = new List<int>();
        for (var frame = 0; test.Car.Blinking; frame++)
        {
            var seen = eyes.Layers;
            test.Host.Step();
            if (eyes.Layers != seen) changes.Add(frame);
        }

        Assert.True(changes.Count >= 4);
        // A flash is two changes, one away and one back, so three flashes a second allow six
        // changes. The window of 60 steps is laid at each change in turn, so that no crowded
        // second slips through.
        Assert.All(changes, first => Assert.InRange(changes.Count(change => change >= first && change < first + 60), 1, 6));
    }

    [Fact]
    public void After_a_crash_the_view_coasts_on_to_the_next_car_but_not_through_it()
    {
        var test = new TestRace();
        test.Car.VehicleControl!.ForceSpeedTo(test.Race.Map!.Lanes[2], test.Car.Position.Z, 300);
        test.Park(lane: 2, ahead: 30);
        // The nearer car causes the crash; this one stands 50 metres further on as the obstacle
        // for the view, which has to stop 3 to 12 metres before it.
        var next = test.Park(lane: 2, ahead: 80);
        Assert.True(test.Host.StepUntil(() => test.Race.CrashCount > 0, 60));
        test.Drive(4);
        Assert.InRange(next.Position.Z - test.Race.CrashCam!.Position.Z, 3, 12);
    }

    [Fact]
    public void The_headlights_lead_the_view_that_coasts_on_at_night()
    {
        var test = new TestRace(() => GameManager.DayStatus = DayStatus.Night);
        test.Cruise(150);
        var lights = test.Car.HeadlightsHigh!;
        // The lights must keep this distance to whichever camera is showing. As the crash camera
        // ends at least 5 metres beyond the car, they can't pass the check by staying with the
        // car.
        var lead = lights.Position.Z - test.Race.MainCamera!.Object.Position.Z;
        test.Park(lane: 2, ahead: 30);
        Assert.True(test.Host.StepUntil(() => test.Race.CrashCam!.Active, 300));
        test.Drive(2);
        Assert.InRange(test.Race.CrashCam!.Position.Z - test.Car.Position.Z, 5, 100);
        Assert.InRange(lights.Position.Z - test.Race.CrashCam.Position.Z, lead - 1, lead + 1);
    }

    [Fact]
    public void A_crash_where_the_world_moves_back_gains_the_player_no_way()
    {
        var test = new TestRace();
        test.Cruise(108);
        // Near Z 500 the world is moved back by about 2000, which puts the car around -1500.
        // DistanceM has to leave this jump out and may grow by no more than 3 metres.
        test.Car.Position = test.Car.Position with { Z = 499 };
        test.Drive(0.02f);
        var way = test.Car.DistanceM;
        test.Car.ForceSpeedTo(2);
        test.Drive(0.2f);
        Assert.InRange(test.Car.Position.Z, -1510, -1490);
        Assert.InRange(test.Car.DistanceM - way, 0, 3);
    }

    [Theory]
    [InlineData("Map1", 25, 0)]
    [InlineData("Map1", 110, 0)]
    [InlineData("Map2", 110, 1.5f)]
    public void After_a_crash_the_car_goes_on_in_the_middle_of_the_road_but_not_against_the_traffic(string map, float speedKmh, float x)
    {
        var test = new TestRace(() => GameManager.MapName = map);
        test.Cruise(speedKmh, lane: 0);
        test.Race.Crash(fatal: true);
        // Set before the view has coasted, so that the run goes on without a further step by the
        // test. Starting in lane 0 makes sure that the final X, 0 on Map1 and 1.5 on Map2, comes
        // from the return.
        test.Race.ContinueAfterCrashSingleplayer = true;
        // The driver's camera starts again where the car continues, and never shows the place of the crash.
        Assert.True(test.Host.StepUntil(() => test.Race.CrashCam!.Active, 60) && test.Host.StepUntil(() => test.Race.MainCamera!.Object.Active, 300));
        Assert.Equal(test.Race.CrashCam!.Position.Z, test.Race.MainCamera!.Object.Position.Z, 2f);
        Assert.Equal(x, test.Race.MainCamera.Object.Position.X, 1f);
        test.Drive(2);
        Assert.Equal(x, test.Car.Position.X, 0.1f);
        Assert.True(test.Car.ForwardSpeedKmh > 20);
    }

    [Theory]
    [InlineData("Prius", 60, 0)]
    [InlineData("Prius", 160, 3)]
    [InlineData("Perihelion", 340, 0)]
    [InlineData("Perihelion", 340, 3)]
    public void The_road_holds_a_car_that_steers_off_it_and_costs_it_speed(string car, float speedKmh, int lane)
    {
        var test = new TestRace();
        test.Car.VehicleControl!.ApplyCatalogData(CatalogueCars.ToItem(CatalogueCars.Named(car)));
        Action<GameCar> steerOut = lane == 0 ? c => c.TakeInputLeft() : c => c.TakeInputRight();
        Action<GameCar> steerIn = lane == 0 ? c => c.TakeInputRight() : c => c.TakeInputLeft();
        test.Cruise(speedKmh, lane);
        Assert.Equal(speedKmh, test.Car.ForwardSpeedKmh, 10f);
        var (farthest, hits, scraped, lost) = (0f, 0, 0, 0f);
        test.Car.CollisionEntered += _ => hits++;

        // After the key is up, and even while steering back, the car still leans over the edge.
        foreach (var steering in (ReadOnlySpan<Action<GameCar>>)[steerOut, _ => { }, steerOut, steerIn])
        {
            var speed = test.Car.ForwardSpeedKmh;
            test.Drive(0.5f, c =>
            {
                c.TakeInputThrottle();
                steering(c);
                farthest = MathF.Max(farthest, MathF.Abs(c.Position.X));
                if (c.VehicleControl!.CollidingSideLimits) scraped++;
            });
            // The loss is taken for each half second and the largest is kept, since the throttle
            // may win the speed back in another phase.
            lost = MathF.Max(lost, speed - test.Car.ForwardSpeedKmh);
        }

        // The farthest point has to reach the rail but may pass it by no more than a centimetre.
        // The absolute X serves both sides of the road.
        Assert.InRange(farthest, test.Race.Map!.LimitRight - 0.05f, test.Race.Map.LimitRight + 0.01f);
        Assert.InRange(hits, 1, 3);
        Assert.InRange(scraped, 10, 100);
        Assert.True(lost > 2, $"Lost {lost} km/h at most");
    }

    [Fact]
    public void A_car_leaves_the_rail_alone_soon_after_its_driver_has_let_go()
    {
        var test = new TestRace();
        test.Cruise(150, lane: 3);
        test.Drive(0.6f, c => c.TakeInputRight());
        Assert.True(test.Car.VehicleControl!.CollidingSideLimits);
        // The car may lean on the rail for another 0.7 seconds. After that the throttle has to
        // make it faster, which shows that the rail no longer slows it.
        test.Drive(0.7f, c => c.TakeInputThrottle());
        var speed = test.Car.ForwardSpeedKmh;
        test.Drive(0.7f, c => c.TakeInputThrottle());
        Assert.True(test.Car.ForwardSpeedKmh > speed, $"{test.Car.ForwardSpeedKmh} after {speed} km/h");
    }

    /// <summary>
    /// Each direction has a limit of its own, and a negative sign doesn't make a hit harmless. 4000
    /// sideways with 6999 along costs nothing though together they amount to about 8061, while 5001
    /// sideways or 7001 along is fatal alone.
    /// </summary>
    [Theory]
    [InlineData(4000, 6999, 0)]
    [InlineData(-5001, 0, 1)]
    [InlineData(0, -7001, 1)]
    public void The_impulse_decides_whether_a_hit_is_fatal(float sideways, float along, int crashes)
    {
        var test = new TestRace();
        var traffic = test.Park(lane: 3, ahead: 20).Object.GetBelow<BoxCollider>()!;
        test.Race.OnCrashedToAI(new Contact(test.Car.Collider!, traffic, new Vector3(sideways, 0, along), default));
        Assert.Equal(crashes, test.Race.CrashCount);
    }
}
