/*
 * Holds the drivetrain to the figures in the car catalogue and to rules about shifting, braking,
 * nitro, forced speeds and upgrades. Most tests build a TestDrive, which brings a host, a car and
 * its drivetrain, and let it run for some seconds while a callback gives the driver's commands.
 * Without a callback the car coasts. Asserts then read the speed, gear or position that the
 * simulation has reached, mostly within a tolerance. The nested SpeedLog is attached to the car
 * where a test needs the speed of each physics step instead of the final one.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Tests.Vehicles;

public sealed class DrivetrainTests
{
    [Fact]
    public void Every_car_is_as_fast_as_its_catalogue_says()
    {
        // Nothing reads the host afterwards, but it has to exist before the test adds objects to
        // the current scene.
        _ = new GameHost(seed: 1);
        foreach (var car in CatalogueCars.All)
        {
            var drivetrain = Scene.Current.Add((string)car["CarName"]!).Add<VehicleControl>();
            drivetrain.ApplyCatalogData(CatalogueCars.ToItem(car));
            // The index, not the level, picks the measured figure: entry 0 is the car without
            // upgrades, entry 1 the car with all of them. With a MAXUPGRADES of 5, the levels are
            // 0 and 5 but the figures are still read at 0 and 1.
            int[] levels = [0, (int)car["CustomData"]!["MAXUPGRADES"]!];
            for (var i = 0; i < levels.Length; i++)
            {
                drivetrain.UpgradeTopSpeed(levels[i]);
                drivetrain.UpgradeAcceleration(levels[i]);
                Assert.Equal((double)car["Measured"]!["TopSpeedKmh"]![i]!, drivetrain.GetTopSpeedKmh(-1), 1.0);
                Assert.Equal((double)car["Measured"]!["ZeroToHundred"]![i]!, drivetrain.SimulateAccelleration(), 0.1);
            }
        }
    }

    /// <summary>Otherwise neither the services nor the opponent's game would believe who drives it as well as that.</summary>
    [Fact]
    public void No_car_is_faster_than_anybody_believes()
    {
        var tables = Path.Combine(AppContext.BaseDirectory, "catalogues", "economy.json");
        var factor = (double)JsonNode.Parse(File.ReadAllText(tables))!["RaceLimits"]!["TopSpeedFactor"]!;
        foreach (var car in CatalogueCars.All)
        {
            var drive = new TestDrive((string)car["CarName"]!);
            var level = (int)car["CustomData"]!["MAXUPGRADES"]!;
            drive.Drivetrain.UpgradeTopSpeed(level);
            drive.Drivetrain.UpgradeAcceleration(level);
            drive.Drivetrain.EnableSuperCar();
            drive.Drivetrain.EnableSuperNitro();
            drive.Drive(60, driver =>
            {
                driver.TakeInputThrottle();
                drive.Drivetrain.NitroInput = 1;
                // As if there were always something to overtake.
                drive.Drivetrain.StepUpNitro();
            });
            // The factor applies to the measured top speed of the fully upgraded car, in km/h, and
            // 3.6 turns the product into m/s. With a factor of 1.5 and 216 km/h, the limit would
            // be 1.5 / 3.6 * 216 = 90 m/s. Super car and super nitro come on top of the upgrades
            // and must still fit below it.
            Assert.InRange(drive.Drivetrain.SpeedMs, 0, factor / 3.6 * (double)car["Measured"]!["TopSpeedKmh"]![1]!);
        }
    }

    [Fact]
    public void The_same_drive_is_the_same_whenever_it_begins()
    {
        var drives = new List<float[]>();
        for (var wait = 0; wait < 6; wait++)
        {
            var drive = new TestDrive("Cloudburst");
            // The drives begin after 0, 1001, 2002 and so on up to 5005 steps, so each starts at
            // another time of the clock.
            drive.Host.Step(1001 * wait);
            var log = drive.Car.Object.Add<SpeedLog>();
            drive.Drive(12, car => car.TakeInputThrottle());
            // Samples up to the base speed are dropped, so that every log starts at the first step
            // in which the car is faster. Otherwise a different number of idle steps at the start
            // would shift the logs against each other.
            drives.Add([.. log.Speeds.SkipWhile(speed => speed <= drive.Drivetrain.BaseSpeedMs).Take(550)]);
        }

        // The arrays are compared without a tolerance, so a difference in the last bit of one
        // sample fails the test.
        Assert.All(drives, drive => Assert.Equal(drives[0], drive));
    }

    [Fact]
    public void Brakes_and_resistance_slow_the_car_to_its_base_speed_and_no_further()
    {
        var drive = new TestDrive();
        drive.Drive(10, car => car.TakeInputThrottle());
        var fast = drive.Car.ForwardSpeedMs;
        // A second without any command: the speed lost in it is the resistance alone.
        drive.Drive(1);
        Assert.Equal(fast - drive.Drivetrain.DeaccelerationResistanceMs, drive.Car.ForwardSpeedMs, 0.1);

        drive.Drive(1, car => car.Brake(0.2f));
        // The range is measured from the speed before coasting, so it covers the resistance of the
        // first second as well as the braking in the next.
        Assert.InRange(drive.Car.ForwardSpeedMs, fast - 18.2, fast - 17);
        // Twenty seconds of braking would be enough to stop the car if the base speed weren't its
        // lower limit.
        drive.Drive(20, car => car.TakeInputBrake());
        Assert.Equal(drive.Drivetrain.BaseSpeedMs, drive.Car.ForwardSpeedMs, 0.4);
        Assert.Equal(1, drive.Car.Gear);
    }

    [Fact]
    public void Shifting_never_makes_the_speed_jump()
    {
        var drive = new TestDrive("Cloudburst");
        var (last, gears) = (drive.Car.ForwardSpeedMs, new HashSet<int>());
        // At 60 steps a second this is 40 seconds. In the second half, every 40 steps consist of 8
        // with throttle and 32 with the brake, so the car gets slower on the whole.
        for (var i = 0; i < 60 * 40; i++)
        {
            // Full throttle, then light braking under throttle changes, so that the gears go up and down again.
            if (i < 60 * 20 || i % 40 < 8) drive.Car.TakeInputThrottle();
            else drive.Car.TakeInputBrake();
            drive.Host.Step();
            // The limits are in m/s for a single step: a gain of 0.8 corresponds to 48 m/s², a
            // loss of 1.2 to 72 m/s². A jump at a gear change would exceed them.
            Assert.InRange(drive.Car.ForwardSpeedMs - last, -1.2, 0.8);
            last = drive.Car.ForwardSpeedMs;
            gears.Add(drive.Car.Gear);
        }

        // The set keeps each gear once, so equal counts mean that no gear was left out on the way.
        Assert.Equal(drive.Drivetrain.GearRatios.Count, gears.Count);
        Assert.Equal(1, drive.Car.Gear);
    }

    [Fact]
    public void Nitro_in_top_gear_lifts_the_top_speed_by_a_tenth_until_it_runs_out()
    {
        var drive = new TestDrive("Courser");
        drive.Drive(60, car => car.TakeInputThrottle());
        var top = drive.Drivetrain.GetTopSpeedKmh(-1);
        Assert.Equal(top, drive.Car.ForwardSpeedKmh, 4.0);

        drive.Drive(1.5f, Boost);
        Assert.True(drive.Drivetrain.IsNitroStreaming);
        // For a top speed of 200 km/h this accepts 206 to 222. The lower limit shows that the
        // nitro has an effect after 1.5 seconds, the upper one that it stays near a tenth.
        Assert.InRange(drive.Car.ForwardSpeedKmh, top * 1.03f, top * 1.11f);

        drive.Drive(10, Boost);
        // The nitro input is still given in every step, so it's the empty supply that ends the
        // boost.
        Assert.False(drive.Drivetrain.IsNitroInUse);
        Assert.Equal(top, drive.Car.ForwardSpeedKmh, 4.0);

        static void Boost(GameCar car)
        {
            car.TakeInputThrottle();
            car.TakeInputNitro();
        }
    }

    [Fact]
    public void A_manual_gearbox_shifts_only_when_told_and_never_over_its_hard_limit()
    {
        var drive = new TestDrive();
        drive.Drivetrain.AutomaticTransmission = false;
        drive.Drive(8, car => car.TakeInputThrottle());
        Assert.Equal(1, drive.Car.Gear);
        drive.Car.ShiftUp();
        drive.Drive(5, car => car.TakeInputThrottle());
        Assert.Equal(2, drive.Car.Gear);

        drive.Car.ShiftDown();
        // The car has the speed of second gear when it's put back into first, which drives the
        // engine above its normal maximum. The hard limit has to hold even then.
        drive.Drive(0.3f, car => car.TakeInputThrottle());
        Assert.Equal(1, drive.Car.Gear);
        Assert.InRange(drive.Drivetrain.EngineRPM, drive.Drivetrain.MaxRpm, drive.Drivetrain.MaxRpmHard);
    }

    [Fact]
    public void A_forced_speed_finds_its_gear_and_a_second_one_waits_for_the_first()
    {
        var drive = new TestDrive();
        drive.Drive(20, car => car.TakeInputThrottle());
        drive.Drivetrain.ForceSpeedTo(2, 500, 36);
        // This call comes while the first is still at work. When that ends, the place and speed
        // must be those of the first: 36 km/h, which is 10 m/s, at X 2 and Z 500, with nothing of
        // 90 km/h or Z 900.
        drive.Drivetrain.ForceSpeedTo(-2, 900, 90);
        Assert.True(drive.Drivetrain.ForcingToLowSpeed);
        drive.Host.StepUntil(() => !drive.Drivetrain.ForcingToLowSpeed, 10);
        Assert.Equal((10, 1), (MathF.Round(drive.Car.ForwardSpeedMs, 2), drive.Car.Gear));
        Assert.Equal(2, drive.Car.Position.X, 0.1);
        Assert.Equal(500, drive.Car.Position.Z, 1.0);
    }

    [Fact]
    public void Upgrades_start_from_the_catalogue_every_time()
    {
        var drivetrain = new TestDrive().Drivetrain;
        // A level of -1 stands for the upgrades the car has now, other levels for a car with that
        // level. Without upgrades both scores have to agree.
        var (before, base0) = (drivetrain.GetOverallScore(-1), drivetrain.GetOverallScore(0));
        Assert.Equal(base0, before, 1e-5);
        // Applied twice, level 2 must score as level 2 and not add up, which shows that each
        // upgrade is computed from the catalogue's values and not from the current ones.
        for (var i = 0; i < 2; i++)
        {
            drivetrain.UpgradeTopSpeed(2);
            drivetrain.UpgradeAcceleration(2);
            drivetrain.UpgradeNitro(2);
            drivetrain.UpgradeHandling(2);
            drivetrain.UpgradeBraking(2);
        }

        Assert.Equal(drivetrain.GetOverallScore(2), drivetrain.GetOverallScore(-1), 1e-5);
        drivetrain.EnableSuperNitro();
        drivetrain.EnableSuperCar();
        Assert.Equal(drivetrain.GetOverallScore(4), drivetrain.GetOverallScore(-1), 1e-5);
        // The score of level 0 must not have moved although the car now has every upgrade applied
        // above.
        Assert.Equal(base0, drivetrain.GetOverallScore(0), 1e-5);
    }

    /// <summary>Records the car's speed in each physics step.</summary>
    [Order(30)]
    private sealed class SpeedLog : Component
    {
        public List<float> Speeds { get; } = [];

        /// <summary>
        /// The drivetrain is looked up from the log's own object, so the log has to be added to the
        /// car's object.
        /// </summary>
        protected override void OnPhysicsStep() => Speeds.Add(Get<VehicleControl>()!.SpeedMs);
    }
}
