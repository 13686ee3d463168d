/*
 * Drives a four-wheeled car through the host's own loop and checks where its body and wheels end
 * up. Each test makes a GameHost before it calls Car(), which builds the car in Scene.Current. The
 * test then sets height, speed, steering or brakes, steps the host and reads the result back from
 * the scene objects.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Physics;

public class SpringCarTests
{
    [Fact]
    public void A_dropped_car_comes_to_rest_on_its_wheels()
    {
        var host = new GameHost();
        var car = Car();
        car.Object.Position = new Vector3(0, 0.25f, 0);
        // The car starts 0.25 above its resting height of 0 and gets 120 frames to fall and stop
        // swinging.
        host.Step(120);
        Assert.Equal(0, car.Object.Position.Y, 0.01f);
        Assert.True(car.Velocity.Length() < 0.01f);
        Assert.True(car.Object.Up.Y > 0.9999f);
    }

    [Fact]
    public void The_handbrake_turns_a_fast_car_around_without_tipping_it_over()
    {
        var host = new GameHost();
        var car = Car();
        car.Velocity = new Vector3(0, 0, 25);
        car.Steering = 0.35f;
        car.Brake = 1;
        car.Handbrake = true;
        var leastUpright = 1f;
        for (var i = 0; i < 180; i++)
        {
            host.Step();
            // Keeps the worst lean of the whole turn, as a car that tips and falls back would pass
            // a check of its last state. 0.9 is the cosine of about 26 degrees.
            leastUpright = MathF.Min(leastUpright, car.Object.Up.Y);
        }

        Assert.True(car.Velocity.Length() < 12, $"still {car.Velocity.Length()} m/s");
        // The car starts along z, so 0.8 means it has turned by at least 37 degrees.
        Assert.True(car.Object.Forward.Z < 0.8f, $"heading {car.Object.Forward}");
        Assert.True(leastUpright > 0.9f, $"leaned to {leastUpright}");
    }

    [Fact]
    public void Brakes_steer_with_their_wheels_but_do_not_roll()
    {
        var host = new GameHost();
        var car = Car();
        var (front, rear) = (car.Wheels[0], car.Wheels[2]);
        foreach (var wheel in car.Wheels) wheel.Brake = new SceneObject("Brake", car.Object);
        (car.Velocity, car.Steering) = (new Vector3(0, 0, 5), 0.3f);
        host.Step(15);
        // Wheel 0 stands in front and steers: a turn of 0.3 about the upright axis moves its
        // forward direction to X = sin 0.3, about 0.296.
        Assert.Equal(MathF.Sin(0.3f), Ahead(front.Brake!).X, 0.01f);
        Assert.Equal(0, Ahead(front.Brake!).Y, 0.001f);
        Assert.True(MathF.Abs(Ahead(front.Place!).Y) > 0.1f, "the wheel doesn't roll");
        Assert.Equal(Vector3.UnitZ, Ahead(rear.Brake!));
        Assert.Equal(front.Place!.Position, front.Brake!.Position);

        static Vector3 Ahead(SceneObject part) => Vector3.Transform(Vector3.UnitZ, part.LocalRotation);
    }

    private static SpringCar Car()
    {
        var place = Scene.Current.Add("Car");
        var wheels = new List<SpringWheel>();
        foreach (var (x, z) in new[] { (-0.8f, 1.3f), (0.8f, 1.3f), (-0.8f, -1.3f), (0.8f, -1.3f) })
        {
            var wheel = new SceneObject("Wheel", place) { LocalPosition = new Vector3(x, 0.33f, z) };
            // The front pair (0 and 1) steers and the rear pair (2 and 3) has the handbrake. Tests
            // pick wheels by this order.
            wheels.Add(new SpringWheel { Place = wheel, Steers = z > 0, HasHandbrake = z < 0 });
        }

        return place.Add<SpringCar>(car => (car.Wheels, car.IsKinematic) = (wheels, false));
    }
}
