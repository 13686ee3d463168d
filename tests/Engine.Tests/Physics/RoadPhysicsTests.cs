/*
 * Lets box-shaped cars drive, crash, cross triggers and be shifted, then checks impulses,
 * positions and events. Car builds a car with body, box and Impact and adds it to the current
 * scene; Impact records what the physics reports while the host steps. Cars are 1.9 wide, 1.2 high
 * and 4.4 long, so most expected numbers follow from half sizes of 0.95 and 2.2. Frames last a
 * sixtieth of a second.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Physics;

public sealed class RoadPhysicsTests
{
    private readonly GameHost m_Host = new(seed: 1);

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.8f)]
    [InlineData(1.5f)]
    public void An_off_centre_crash_is_frontal_with_its_full_impulse_at_once(float overlap)
    {
        // Twenty starts, 0.04 apart, let the boxes meet at different depths within a step; the
        // result mustn't depend on that.
        for (var phase = 0; phase < 20; phase++)
        {
            // Gives each phase a scene without the cars of the one before, which would stand in
            // the way. m_Host still does the stepping, as the scene is reached through
            // Scene.Current.
            _ = new GameHost(seed: 1);
            var own = Car("own", new Vector3(0, 0.7f, phase * 0.04f), 1000);
            Car("other", new Vector3(1.9f - overlap, 0.7f, 12), 1000);
            own.Get<Body>()!.Velocity = new Vector3(0, 0, 40);
            var impact = own.Get<Impact>()!;
            m_Host.StepUntil(() => impact.First != null, 60);
            Assert.NotNull(impact.First);
            // Two equal masses that end up at the same speed: 1000 × 1000 / 2000 × 40 = 20,000,
            // negative because it slows the car that drives. The first contact has to carry all of
            // it, with nothing sideways even at an overlap of 0.2.
            Assert.Equal(-20_000, impact.First.Value.Impulse.Z, 1f);
            Assert.Equal(0, impact.First.Value.Impulse.X);
        }
    }

    [Fact]
    public void A_car_that_only_grazes_a_corner_drives_on()
    {
        var own = Car("own", new Vector3(0, 0.7f, 0), 1000);
        // Overlaps by 0.1, half of the smallest overlap that counts as frontal above.
        var other = Car("other", new Vector3(1.8f, 0.7f, 12), 1000);
        own.Get<Body>()!.Velocity = new Vector3(0, 0, 40);
        m_Host.Step(60);
        // First must not be null here, since null isn't equal to 0: the touch is reported, but
        // without a push along the road.
        Assert.Equal(0, own.Get<Impact>()!.First?.Impulse.Z);
        Assert.Equal(40, own.Get<Body>()!.Velocity.Z, 0.01f);
        // One car width, so the two were moved apart sideways by the missing 0.1.
        Assert.Equal(1.9f, other.Position.X - own.Position.X, 0.01f);
    }

    [Fact]
    public void A_car_whose_body_is_switched_off_stands_like_a_wall()
    {
        var own = Car("own", new Vector3(0, 0.7f, 0), 1000);
        var wreck = Car("wreck", new Vector3(0, 0.7f, 8), 1000);
        wreck.Get<Body>()!.Enabled = false;
        own.Get<Body>()!.Velocity = new Vector3(0, 0, 20);
        m_Host.Step(60);
        Assert.Equal(8, wreck.Position.Z);
        // Bumper to bumper the centres are 4.4 apart, which puts the car at about 3.6. Unhindered
        // it would have come to 20.
        Assert.InRange(own.Position.Z, 2, 6);
    }

    [Fact]
    public void Leaving_a_trigger_is_told_but_switching_off_and_jumping_are_not()
    {
        var car = Car("car", new Vector3(0, 0.7f, 0), 1000);
        var gate = Scene.Current.Add("gate");
        var box = gate.Add<BoxCollider>(b => (b.IsTrigger, b.Size) = (true, new Vector3(6, 4, 2)));
        gate.Position = new Vector3(0, 0, 5);
        var body = car.Get<Body>()!;
        var impact = car.Get<Impact>()!;

        body.Velocity = new Vector3(0, 0, 10);
        // The gate spans 4 to 6, so the car touches it from 1.8 and is clear of it at 8.2, well
        // within the 90 frames.
        m_Host.Step(90);
        Assert.Equal((1, 1), (impact.Entered, impact.Left));

        car.Position = new Vector3(0, 0.7f, 5);
        body.Velocity = default;
        m_Host.Step(3);
        box.Enabled = false;
        m_Host.Step(3);
        box.Enabled = true;
        m_Host.Step(3);
        car.Position = new Vector3(0, 0.7f, 500);
        m_Host.Step(3);
        // The counts run on from above. Being put into the gate and the gate's return add one
        // entry each; switching it off and jumping to 500 add no exit.
        Assert.Equal((3, 1), (impact.Entered, impact.Left));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_world_shift_leaves_contacts_and_motion_as_they_were(bool hasParent)
    {
        var car = Car("car", new Vector3(0, 0.7f, 1000), 1000);
        if (hasParent) car.SetParent(Scene.Current.Add("traffic"));
        car.Get<Body>()!.Velocity = new Vector3(0, 0, 30);
        m_Host.Step(10);
        // Frames are drawn at different times between two physics steps.
        for (var phase = 0; phase < 6; phase++)
        {
            var before = car.Position.Z;
            WorldShift.Apply(car, new Vector3(0, 0, -100));
            m_Host.Step();
            // At 30 a second a frame brings 0.5. The shift may neither swallow that step nor add
            // to it, with or without a parent.
            Assert.Equal(0.5f - 100, car.Position.Z - before, 0.01f);
        }
    }

    [Fact]
    public void Casts_find_the_nearest_box_and_ignore_the_one_they_start_in()
    {
        Car("near", new Vector3(0, 0.7f, 10), 1000);
        Car("far", new Vector3(0, 0.7f, 30), 1000);
        m_Host.Step(2);
        Assert.True(RoadPhysics.Ray(new Vector3(0, 0.7f, 0), Vector3.UnitZ, 100, uint.MaxValue, out var hit));
        // The near face of the box: 10 less half its length, 2.2.
        Assert.Equal(("near", 7.8f), (hit.Collider.Object.Name, MathF.Round(hit.Distance, 3)));
        Assert.True(RoadPhysics.Ray(new Vector3(0, 0.7f, 10), Vector3.UnitZ, 100, uint.MaxValue, out hit));
        Assert.Equal("far", hit.Collider.Object.Name);
        // Hits only because the second vector is a half size: 2 - 1.2 = 0.8 lies within the cars'
        // 0.95, whereas half of 1.2 would reach no further than 1.4.
        Assert.True(RoadPhysics.BoxCast(new Vector3(2, 0.7f, 0), new Vector3(1.2f, 0.5f, 1), Vector3.UnitZ, 100, uint.MaxValue, out _));
        Assert.Null(RoadPhysics.FirstOverlap(new Vector3(3, 0.7f, 10), new Vector3(1), uint.MaxValue));
    }

    private static SceneObject Car(string name, Vector3 position, float mass)
    {
        var car = new SceneObject(name) { Position = position };
        car.Add<Body>(b => b.Mass = mass);
        car.Add<BoxCollider>(b => b.Size = new Vector3(1.9f, 1.2f, 4.4f));
        car.Add<Impact>();
        return Scene.Current.Add(car);
    }

    public sealed class Impact : Component
    {
        public Contact? First { get; private set; }

        public int Entered { get; private set; }

        public int Left { get; private set; }

        /// <summary>
        /// Keeps the first contact and drops later ones, so a test sees the blow itself and not the
        /// touching that follows.
        /// </summary>
        protected internal override void OnContactEnter(in Contact contact) => First ??= contact;

        protected internal override void OnTriggerEnter(BoxCollider other) => Entered++;

        protected internal override void OnTriggerExit(BoxCollider other) => Left++;
    }
}
