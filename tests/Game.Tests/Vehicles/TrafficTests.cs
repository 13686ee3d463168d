/*
 * Tests how computer-driven cars follow, change lanes, wobble after a hit and collide with the
 * player. The constructor starts a bare race with a four-lane map, and Place puts a car into a
 * lane and hands it to the nested Traffic component, which calls the car's updates whenever the
 * host steps. A car made by CreateCar alone isn't in that list and gets no updates from it. The
 * collision test uses such cars, each with a TestDrive of its own, and another test checks how
 * traffic types are shared out.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Tests.Vehicles;

/// <summary>Traffic on a road of three lanes along the player's way and one against it.</summary>
public sealed class TrafficTests
{
    private readonly GameHost m_Host = new(seed: 1);
    /// <summary>
    /// Fields are initialised in the order they are written, so the host exists before this uses
    /// the current scene.
    /// </summary>
    private readonly Traffic m_Traffic = Scene.Current.Add("Traffic").Add<Traffic>();

    public TrafficTests()
    {
        var race = TestDrive.StartBareRace();
        race.Map = Scene.Current.Add("Map").Add<Map>(map =>
        {
            // The lanes are 3 m apart. Lane 0, at X -4.5, is the one that runs the other way, so
            // lanes 1 to 3 are open to the cars placed here.
            map.Lanes = [-4.5f, -1.5f, 1.5f, 4.5f];
            map.LaneDirections = [-1, 1, 1, 1];
        });
        // One entry for each of the map's four lanes.
        race.FarthestLanesAIReached.AddRange([0, 0, 0, 0]);
    }

    [Fact]
    public void A_faster_car_brakes_behind_a_slower_one_and_follows_it_evenly()
    {
        // The gap of 80 m shrinks by 12 m/s, so the faster car would arrive in under 7 seconds if
        // it didn't brake.
        var slow = Place(lane: 2, z: 80, speed: 8);
        var fast = Place(lane: 2, z: 0, speed: 20);
        // There is a car beside in every other lane, so no lane change is possible.
        Place(lane: 1, z: 20, speed: 12);
        Place(lane: 3, z: 20, speed: 12);
        var closest = float.MaxValue;
        var speeds = new List<float>();
        for (var i = 0; i < 60 * 40; i++)
        {
            m_Host.Step();
            closest = MathF.Min(closest, slow.Position.Z - fast.Position.Z);
            // The first 25 of the 40 seconds are left out, since the braking itself changes the
            // speed far more than the following does.
            if (i > 60 * 25) speeds.Add(fast.SpeedKmh);
        }

        // This is the distance between the cars' middles. Their boxes are 4.4 m long, so 6 leaves
        // 1.6 m between the bumpers.
        Assert.InRange(closest, 6, 20);
        // The speed stays even, without repeated braking and accelerating.
        Assert.InRange(speeds.Max() - speeds.Min(), 0, 4);
        Assert.Equal(2, fast.CurrentLaneIndex);
    }

    [Fact]
    public void A_car_asked_to_make_room_blinks_and_drifts_into_a_free_lane_of_its_direction()
    {
        var car = Place(lane: 1, z: 0, speed: 15);
        m_Host.Step(10);
        // The call itself starts the lane change when it returns true, so it's repeated until it's
        // accepted once.
        Assert.True(m_Host.StepUntil(() => car.SelectTargetLaneIfSuitable(true), 600));
        m_Host.Step(30);
        Assert.True(car.IsRightSignalOn());
        Assert.False(car.IsLeftSignalOn());
        Assert.True(m_Host.StepUntil(() => !car.IsRightSignalOn(), 600));
        // From lane 1 the free neighbour in the same direction is lane 2. Lane 0 on the other side
        // belongs to the oncoming traffic.
        Assert.Equal(2, car.CurrentLaneIndex);
        Assert.Equal(1.5, car.Position.X, 0.21);
    }

    [Fact]
    public void Nobody_changes_lanes_because_the_traffic_stood_still_for_long()
    {
        var cars = Enumerable.Range(0, 40).Select(i => Place(lane: 2, z: 100 * i, speed: 10)).ToList();
        m_Host.Step(60);
        // Without the component no car is updated, but the host's clock runs on for 25 seconds.
        // Cars that took this time for waiting behind an obstacle would blink after they go on.
        m_Traffic.Enabled = false;
        m_Host.Step(60 * 25);
        m_Traffic.Enabled = true;
        m_Host.Step(60);
        Assert.DoesNotContain(cars, car => car.IsLeftSignalOn() || car.IsRightSignalOn());
    }

    [Fact]
    public void The_wheels_turn_only_while_the_car_drives()
    {
        var car = Place(lane: 2, z: 40, speed: 10);
        var wheel = new SceneObject("Wheel", car.Object);
        car.Wheels.Add(wheel);
        // Updates still reach the car, so it's this switch that keeps the wheel still.
        car.CanTravel = false;
        m_Host.Step(10);
        Assert.Equal(Quaternion.Identity, wheel.LocalRotation);
        car.CanTravel = true;
        m_Host.Step(10);
        Assert.NotEqual(Quaternion.Identity, wheel.LocalRotation);
    }

    [Fact]
    public void A_car_pushed_over_the_middle_of_the_road_returns_to_its_own_side()
    {
        var car = Place(lane: 1, z: 0, speed: 10);
        m_Host.Step(5);
        // The border between lanes 0 and 1 is at X -3, so at -3.6 the car is nearer to the
        // oncoming lane. It has to steer for -1.5 all the same.
        car.Position = car.Position with { X = -3.6f };
        m_Host.Step(300);
        Assert.Equal(-1.5, car.Position.X, 0.21);
    }

    [Fact]
    public void Nobody_changes_into_an_occupied_lane_or_in_a_race_of_two()
    {
        var car = Place(lane: 3, z: 0, speed: 10);
        Place(lane: 2, z: 15, speed: 10);
        m_Host.Step(5);
        // Lane 3 is the outermost, so its one neighbour is lane 2, where a car is 15 m ahead. The
        // request is repeated because one refusal would say little about the next.
        for (var i = 0; i < 50; i++) Assert.False(car.SelectTargetLaneIfSuitable(true));

        // At Z 300 nothing is near this car, so the kind of race is the reason for the refusal.
        var free = Place(lane: 1, z: 300, speed: 10);
        RaceContext.Choose(RaceKind.Duel);
        for (var i = 0; i < 50; i++) Assert.False(free.SelectTargetLaneIfSuitable(true));
    }

    /// <summary>Whoever sees an obstacle tries it in every step, also while the player drives past.</summary>
    [Fact]
    public void Nobody_changes_into_the_lane_in_which_the_player_is_beside()
    {
        var car = Place(lane: 2, z: 0, speed: 10);
        var player = Scene.Current.Add("Player");
        (player.Layer, player.Position) = (GameManager.LayerUserCar, new Vector3(4.5f, 0, 0));
        player.Add<BoxCollider>(b => (b.Center, b.Size) = (new Vector3(0, 0.7f, 0), new Vector3(1.8f, 1.2f, 4.4f)));
        m_Host.Step(5);
        // The player passes in the next lane from 10 m behind the car to 10 m ahead of it. The car
        // moves too, so the place is taken from it anew each time.
        for (var ahead = -10; ahead <= 10; ahead++)
        {
            player.Position = player.Position with { Z = car.Position.Z + ahead };
            m_Host.Step(2);
            // The side is given because lane 1 on the other side is free and could be chosen
            // instead.
            Assert.False(car.SelectTargetLaneIfSuitable(true, onlySide: 1));
        }

        player.Active = false;
        // The same request succeeds without the player, which proves that nothing else caused the
        // refusals.
        Assert.True(car.SelectTargetLaneIfSuitable(true, onlySide: 1));
    }

    [Fact]
    public void A_car_taken_off_the_road_while_it_wobbles_comes_back_upright_and_can_be_hit_again()
    {
        var car = Place(lane: 2, z: 0, speed: 10);
        var body = car.Object.Children[0];
        m_Host.Step(5);
        // The second round shows that the reset leaves no trace that would keep a new hit from
        // working.
        for (var life = 0; life < 2; life++)
        {
            car.Hit(horizontal: true);
            m_Host.Step(6);
            Assert.NotEqual(Quaternion.Identity, body.LocalRotation);
            Assert.True(car.IsLeftSignalOn() && car.IsRightSignalOn());

            car.Object.Active = false;
            car.ResetActivateCar(1, 200);
            // There is no step after the reset, so the car has to be upright at once and not after
            // some frames.
            Assert.Equal(Quaternion.Identity, body.LocalRotation);
            Assert.False(car.IsLeftSignalOn());
        }
    }

    [Fact]
    public void The_player_hits_traffic_off_centre_with_the_full_frontal_impulse_in_one_step()
    {
        foreach (var overlap in (float[])[0.2f, 0.6f, 1, 1.5f])
        {
            // At 40 m/s the car covers 0.67 m in a step. The ten starting distances spread over
            // 0.72 m, so the contact falls at every part of a step, in tenths.
            for (var phase = 0; phase < 10; phase++)
            {
                var drive = new TestDrive();
                drive.Drivetrain.ForceSpeedTo(0, 0, 40 * 3.6f);
                drive.Drive(0.1f);
                var traffic = CreateCar(speed: 0);
                // Both cars are 1.8 m wide, so at this distance between their middles they would
                // just touch. Subtracting the overlap makes them meet by that much: 0.2 gives an
                // offset of 1.6 m.
                traffic.Position = drive.Car.Position + new Vector3(1.8f - overlap, 0.1f, 10 + phase * 0.08f);
                var contacts = new List<Contact>();
                drive.Car.CollisionEntered += contacts.Add;
                drive.Host.StepUntil(() => contacts.Count > 0, 60);
                Assert.Single(contacts);
                // With equal masses, each car gets half of the relative speed, minus a little air resistance.
                Assert.InRange(contacts[0].Impulse.Z, -20_000, -19_000);
                // Even a hit at the corner must not push the cars sideways.
                Assert.Equal(0, contacts[0].Impulse.X);
            }
        }
    }

    [Fact]
    public void A_shared_traffic_list_uses_every_type_as_often_as_the_others()
    {
        // Eight entries from three types are two full rounds and a third one cut to two. The
        // slices are sorted first, because the order within a round is shuffled.
        var types = SharedTraffic.CreateShuffledTypeList(8, [7, 8, 9]);
        Assert.Equal([7, 8, 9], types[..3].Order());
        Assert.Equal([7, 8, 9], types[3..6].Order());
        Assert.Equal([7, 8], types[6..].Order());
        // Without types there is nothing to repeat, so the list stays empty whatever length is
        // asked for.
        Assert.Empty(SharedTraffic.CreateShuffledTypeList(8, []));
    }

    /// <summary>
    /// Builds the car completely, with its speed, before it enters the scene. The box is on a child
    /// object, which the wobble test finds as the first child.
    /// </summary>
    private static CarAI CreateCar(float speed)
    {
        var place = new SceneObject("traffic");
        place.Add<Body>();
        var body = new SceneObject("Body", place) { Layer = GameManager.LayerCarAI };
        body.Add<BoxCollider>(b => (b.Center, b.Size) = (new Vector3(0, 0.7f, 0), new Vector3(1.8f, 1.2f, 4.4f)));
        var car = place.Add<CarAI>(c => c.AvarageSpeedMs = speed);
        Scene.Current.Add(place);
        return car;
    }

    private CarAI Place(int lane, float z, float speed)
    {
        var car = CreateCar(speed);
        // The number of cars so far gives each a different id: 0, 1, 2. It's set before the car is
        // activated.
        car.InstanceId = m_Traffic.Cars.Count;
        car.ResetActivateCar(lane, z);
        m_Traffic.Cars.Add(car);
        return car;
    }

    /// <summary>Drives the cars as a running race does.</summary>
    private sealed class Traffic : Component
    {
        public List<CarAI> Cars { get; } = [];

        /// <summary>
        /// Cars taken off the road are skipped here and in OnFrame, so they stay as they are until
        /// they're activated again.
        /// </summary>
        protected override void OnPhysicsStep()
        {
            foreach (var car in Cars)
                if (car.Object.Active) car.HandleFixedUpdate();
        }

        protected override void OnFrame()
        {
            foreach (var car in Cars)
                if (car.Object.Active) car.HandleUpdate();
        }
    }
}
