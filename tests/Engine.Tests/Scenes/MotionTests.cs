/*
 * Checks the positions that Motion shows between two frames. Show(share) moves objects to that
 * share of the way from their last place to their present one, and Return() puts them back, so the
 * two are called in pairs around a picture. The tests step the host to give objects a last place,
 * then compare what is shown with what is expected.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Scenes;

public sealed class MotionTests
{
    private readonly GameHost m_Host = new(seed: 1);

    public MotionTests() => Motion.Follows = true;

    [Fact]
    public void A_picture_shows_things_on_their_way_and_leaves_no_trace()
    {
        var car = Scene.Current.Add("car");
        car.Add<Body>().Velocity = new Vector3(0, 0, 60);
        var wheel = new SceneObject("wheel", car) { LocalPosition = Vector3.UnitY };
        m_Host.Step(10);
        var before = car.Position;
        m_Host.Step();
        var after = car.Position;
        // A speed of 60 at 60 frames a second makes one unit a frame, so a share of 0.25 is also
        // 0.25 units.
        Assert.Equal(1, after.Z - before.Z, 0.001f);
        foreach (var share in (ReadOnlySpan<float>)[0.25f, 0.75f])
        {
            Motion.Show(share);
            Assert.Equal(before.Z + share, car.Position.Z, 0.001f);
            Assert.Equal(before.Z + share, wheel.Position.Z, 0.001f);
            Motion.Return();
            Assert.Equal(after, car.Position);
        }

        // Another full unit from the same place shows that the simulation did not go on from a
        // shown position.
        m_Host.Step();
        Assert.Equal(1, car.Position.Z - after.Z, 0.001f);
    }

    [Fact]
    public void Jumps_and_what_appears_are_shown_where_they_are()
    {
        var jumping = Scene.Current.Add("respawned");
        var rider = new SceneObject("driver", jumping);
        var recycled = Scene.Current.Add("recycled");
        m_Host.Step();
        recycled.Active = false;
        m_Host.Step();

        jumping.Position = Vector3.UnitX;
        jumping.MarkJump();
        // The rider is not marked itself. Half of its own way would show it at a height of 0.5, so
        // the expected 1 proves that its parent's jump covers it too.
        rider.LocalPosition = Vector3.UnitY;
        recycled.Position = Vector3.UnitX;
        recycled.Active = true;
        var made = Scene.Current.Add("made");
        made.Position = Vector3.UnitX;
        Motion.Show(0.5f);
        Assert.Equal((Vector3.UnitX, Vector3.UnitX, Vector3.UnitX), (jumping.Position, recycled.Position, made.Position));
        Assert.Equal(new Vector3(1, 1, 0), rider.Position);
        Motion.Return();
    }

    [Fact]
    public void A_shift_of_the_world_is_no_way()
    {
        var car = Scene.Current.Add("car");
        m_Host.Step();
        car.Position += Vector3.UnitZ;
        WorldShift.Apply(car, new Vector3(0, 0, -2000));
        car.Position += Vector3.UnitZ;
        Motion.Show(0.5f);
        // The shift moves the start of the way along, from 0 to -2000. The two steps of one unit
        // lead to -1998, and half of that way is -1999. Taken for movement, the shift would give
        // -999.
        Assert.Equal(-1999, car.Position.Z, 0.01f);
        Motion.Return();
        Assert.Equal(-1998, car.Position.Z, 0.01f);
    }
}
