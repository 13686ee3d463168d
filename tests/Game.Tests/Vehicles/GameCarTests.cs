/*
 * Drives a single car through its input methods and checks what the player would notice: steering,
 * brake and throttle, collisions, the return after a crash and the engine's sound. Inputs count
 * for the step in which they are given, so the tests repeat them in the callback of Drive and
 * leave them out to let go. Obstacles are put into the current scene relative to the car, which
 * rolls towards them. The sound test uses a TestRace instead, because it records what the mixer
 * plays.
 */
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Tests.Vehicles;

public sealed class GameCarTests
{
    [Fact]
    public void Steering_builds_up_turns_back_quickly_and_returns_by_itself()
    {
        var drive = new TestDrive();
        var car = drive.Car;
        drive.Drive(0.4f, c => c.TakeInputRight());
        Assert.Equal(1, car.Steer, 0.001);
        drive.Drive(0.1f, c => c.TakeInputLeft());
        // Steering back takes 0.95 off in 0.1 seconds. Building up from the middle is slower: the
        // next 0.2 seconds bring little more than 0.5.
        Assert.Equal(0.05, car.Steer, 0.001);
        drive.Drive(0.2f, c => c.TakeInputLeft());
        Assert.InRange(car.Steer, -0.6, -0.5);

        var held = car.Steer;
        drive.Drive(0.5f, c =>
        {
            c.TakeInputLeft();
            c.TakeInputRight();
        });
        // Left and right together hold the steering exactly where it was, which differs from
        // letting go of both.
        Assert.Equal(held, car.Steer);
        drive.Drive(0.1f);
        Assert.Equal(held + 0.3, car.Steer, 0.001);
        drive.Drive(0.1f);
        // The steering returns by 0.3 in 0.1 seconds. At most 0.3 was left after the first of
        // these drives, so the second reaches the middle and must stop there instead of swinging
        // over.
        Assert.Equal(0, car.Steer);
    }

    [Fact]
    public void Steering_leans_the_car_over_and_moves_it_aside_the_faster_it_drives()
    {
        var (slow, fast) = (LaneChange(10), LaneChange(40));
        Assert.InRange(slow, 0.5f, 3);
        // The speeds differ by a factor of 4, and the way aside has to grow about as much.
        Assert.InRange(fast / slow, 3, 5);

        static float LaneChange(float speedMs)
        {
            var drive = new TestDrive();
            // The forced speed is expected in km/h. Starting at X 0 lets the final X serve as the
            // distance moved aside.
            drive.Drivetrain.ForceSpeedTo(0, 0, speedMs * 3.6f);
            drive.Drive(0.1f);
            drive.Drive(1, c => c.TakeInputRight());
            Assert.InRange(drive.Drivetrain.Body!.Euler.Z, 2.5, 3);
            return drive.Car.Position.X;
        }
    }

    [Fact]
    public void The_brake_wins_over_the_throttle_and_holds_from_the_finish_on()
    {
        var drive = new TestDrive();
        drive.Drive(0.1f, c =>
        {
            c.TakeInputThrottle();
            c.TakeInputBrake();
        });
        Assert.Equal((0, 1), (drive.Car.ThrottleInput, drive.Car.BrakeInput));

        // The stop is given once, yet the throttle in the following half second must not release
        // the brake.
        drive.Car.TakeInputStop();
        drive.Drive(0.5f, c => c.TakeInputThrottle());
        Assert.Equal((0, 1), (drive.Car.ThrottleInput, drive.Car.BrakeInput));
    }

    [Fact]
    public void Nitro_pressed_in_a_pause_waits_for_the_race_to_go_on()
    {
        var drive = new TestDrive();
        drive.Race.PauseGame();
        drive.Car.TakeInputNitro();
        drive.Host.Step(5);
        // The press isn't repeated after this, so the input seen after the pause can come from
        // nowhere but the press made during it.
        Assert.Equal(0, drive.Car.NitroInput);
        drive.Race.ResumeGame();
        drive.Host.Step();
        Assert.Equal(1, drive.Car.NitroInput);
    }

    [Fact]
    public void A_shifted_world_adds_nothing_to_the_distance_and_leaves_the_motion_even()
    {
        var drive = new TestDrive();
        drive.Drive(5, c => c.TakeInputThrottle());
        var (distance, z) = (drive.Car.DistanceM, drive.Car.Position.Z);
        drive.Car.HandleWorldShifted(-2000);
        drive.Host.Step();
        // The way of one step at 60 steps a second: 0.5 m at 30 m/s.
        var way = drive.Car.ForwardSpeedMs / 60;
        Assert.Equal(way, drive.Car.DistanceM - distance, 0.05);
        Assert.Equal(way - 2000, drive.Car.Position.Z - z, 0.05);
        // If the shift counted as motion, 2000 m within one step would show up as -120,000 m/s.
        Assert.InRange(drive.Drivetrain.SpeedMsReal, 0, drive.Car.ForwardSpeedMs);
    }

    [Fact]
    public void After_a_crash_the_car_comes_back_at_30_and_cannot_be_touched_for_two_seconds()
    {
        var drive = new TestDrive();
        var box = drive.Car.Collider!;
        drive.Car.CrashRespawn(0, 100);
        // A second crash during the first return must not move the car on: it appears at Z 100,
        // not 900.
        drive.Car.CrashRespawn(3, 900);
        drive.Drive(0.1f);
        Assert.Equal((100, 30), (MathF.Round(drive.Car.Position.Z), MathF.Round(drive.Car.ForwardSpeedKmh)));
        // The checks lie on both sides of the two seconds, at 1.8 and at 2.2 seconds after the
        // crash.
        drive.Drive(1.7f);
        Assert.True(drive.Car.Blinking);
        Assert.False(box.Enabled);
        drive.Drive(0.4f);
        Assert.False(drive.Car.Blinking);
        Assert.True(box.Enabled);
    }

    [Fact]
    public void A_contact_is_remembered_for_a_moment_with_its_side()
    {
        var drive = new TestDrive();
        var post = Scene.Current.Add("post");
        post.Layer = GameManager.LayerObstacle;
        // The post stands 0.8 m to the right of the car's middle, so the contact is reported as 1.
        // Once it's forgotten, the value is 0.
        post.Position = drive.Car.Position + new Vector3(0.8f, 0.5f, 6);
        post.Add<BoxCollider>();
        var hits = 0;
        drive.Car.CollisionEntered += _ => hits++;
        drive.Host.StepUntil(() => hits > 0, 120);
        Assert.Equal(1, drive.Car.CollisionJustOccured);
        drive.Drive(0.3f);
        Assert.Equal(0, drive.Car.CollisionJustOccured);
    }

    [Fact]
    public void A_car_that_slides_along_a_rail_does_not_hit_its_next_piece()
    {
        var drive = new TestDrive();
        var hits = 0;
        drive.Car.CollisionEntered += _ => hits++;
        for (var piece = 1; piece <= 3; piece++)
        {
            var rail = Scene.Current.Add("Rail");
            rail.Layer = GameManager.LayerSideBarrier;
            // The pieces are 20 m long and 20 m apart, so they join without a gap. With a width of
            // 1, the inner face is 0.89 m from the car's middle.
            rail.Position = drive.Car.Position + new Vector3(1.39f, 0.7f, 20 * piece);
            rail.Add<BoxCollider>(box => (box.Size, box.ReportsOnly) = (new Vector3(1, 2, 20), true));
        }

        drive.Drive(4, car => car.TakeInputThrottle());
        Assert.Equal(0, hits);
    }

    [Fact]
    public void The_engine_is_heard_and_pulls_louder_than_it_coasts()
    {
        var race = new TestRace();
        // Mute the road's noise, which is the same in both cases.
        Scene.Current.Find("DrivingNoise")!.Active = false;
        race.Drive(6, c => c.TakeInputThrottle());
        var pulling = Loudness(c => c.TakeInputThrottle());
        // Lets the sound of the throttle fade before the coasting is recorded.
        race.Drive(0.5f);
        var coasting = Loudness(null);
        Assert.InRange(coasting, 0.005, 0.1);
        Assert.InRange(pulling / coasting, 1.5, 5);

        double Loudness(Action<GameCar>? commands)
        {
            // The recording has to begin before the drive that fills it. The result is the root of
            // the mean square, so negative samples count as much as positive ones.
            var sound = Mixer.Record();
            race.Drive(1, commands);
            return Math.Sqrt(sound.Average(sample => (double)sample * sample));
        }
    }
}
