/*
 * Checks the moving props of a map by stepping the host and comparing positions or angles with
 * values worked out by hand. The host advances 60 steps per second, so step counts translate
 * directly into the durations and speeds given to the props. Each test builds its few objects in
 * the current scene and then lets the host run them.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Maps.Props;

namespace Duneshift.Game.Tests.Maps;

public sealed class PropTests
{
    private readonly GameHost m_Host = new();

    [Fact]
    public void Something_swings_between_two_angles_and_back()
    {
        var sign = Scene.Current.Add("Sign");
        // Duration is the time for one way: at 80 degrees in 2 seconds the sign stands at 40 after
        // one second, 80 after two and 40 again after three.
        sign.Add<BetweenRotator>(swing => (swing.Target, swing.SecondEuler, swing.Duration) = (sign, new Vector3(0, 80, 0), 2));
        var angles = new List<float>();
        for (var second = 0; second < 4; second++)
        {
            m_Host.Step(60);
            angles.Add(sign.LocalEuler.Y);
        }

        Assert.Equal(40, angles[0], 3f);
        Assert.Equal(80, angles[1], 3f);
        Assert.Equal(40, angles[2], 3f);
    }

    [Fact]
    public void Nothing_swings_while_the_race_is_paused()
    {
        var sign = Scene.Current.Add("Sign");
        sign.Add<BetweenRotator>(swing => (swing.Target, swing.SecondEuler, swing.Duration) = (sign, new Vector3(0, 80, 0), 2));
        m_Host.Step(60);
        var angle = sign.LocalEuler.Y;
        // The sign is halfway through its swing at this point, so any further movement would show;
        // the angle must stay exactly the same.
        Clock.Scale = 0;
        m_Host.Step(30);
        Assert.Equal(angle, sign.LocalEuler.Y);
    }

    [Fact]
    public void Cabins_of_a_turning_wheel_hang_upright()
    {
        var axle = Scene.Current.Add("Axle");
        axle.LocalEuler = new Vector3(0, 90, 0);
        var wheel = new SceneObject("Wheel", axle);
        var cabin = new SceneObject("Cabin", wheel) { LocalPosition = new Vector3(0, 0, 10) };
        // At 30 degrees per second, 180 steps make a quarter turn. The cabin starts level with the
        // hub at a distance of 10 and ends straight above or below it, hence the absolute height,
        // while its up direction must not have turned along.
        wheel.Add<FerrisWheel>(w => w.Speed = -30);
        m_Host.Step(180);
        Assert.Equal(1, cabin.Up.Y, 1e-4f);
        Assert.Equal(10, MathF.Abs(cabin.Position.Y), 0.1f);
    }

    [Fact]
    public void Things_take_over_only_the_axes_they_are_told_to()
    {
        var target = Scene.Current.Add("Target");
        target.Position = new Vector3(1, 2, 3);
        var follower = Scene.Current.Add("Follower");
        follower.Position = new Vector3(7, 8, 9);
        // Only Z is taken over, in world space, so X and Y keep the follower's 7 and 8.
        follower.Add<PositionFixer>(fixer => (fixer.Target, fixer.FixZ, fixer.WorkOnLocalPosition) = (target, true, false));
        m_Host.Step();
        Assert.Equal(new Vector3(7, 8, 3), follower.Position);
    }

    [Fact]
    public void A_walker_goes_round_its_path_and_can_be_held()
    {
        var boat = Scene.Current.Add("Boat");
        // Four points in 4 seconds make one point per second on a closed path, so 60 steps lead to
        // the second point.
        var walker = boat.Add<SplineWalker>(w =>
            (w.Points, w.Duration) = ([new(10, 0, 0), new(0, 0, 10), new(-10, 0, 0), new(0, 0, -10)], 4));
        m_Host.Step(60);
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 0, 10), boat.Position), 0.3f);
        // Halfway round is the third point. After 90 steps the walker alone would only have come
        // to 0.375 of the path, so the hold itself brings it to 0.5.
        var hold = boat.Add<PauseSplineWalker>(pause => (pause.Walker, pause.WaitAtT) = (walker, 0.5f));
        m_Host.Step(30);
        Assert.Equal(0, Vector3.Distance(new Vector3(-10, 0, 0), boat.Position), 0.3f);

        hold.Release();
        // Two seconds cover the remaining half of the path, back to the first point.
        m_Host.Step(120);
        Assert.Equal(0, Vector3.Distance(new Vector3(10, 0, 0), boat.Position), 0.6f);
        // It stops at its start until it is released again.
        m_Host.Step(200);
        // Moving freely for 200 steps, it would have passed this point by more than a second, so
        // being here shows that it was held at 0.5 again.
        Assert.Equal(0, Vector3.Distance(new Vector3(-10, 0, 0), boat.Position), 0.3f);
    }
}
