using Duneshift.Engine.Animation;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Animation;

public sealed class AnimatorTests
{
    private readonly GameHost m_Host = new(seed: 1);

    [Fact]
    public void A_trigger_plays_its_clip_with_its_events_and_returns()
    {
        var figure = Scene.Current.Add("figure");
        var arm = new SceneObject("arm", figure);
        var events = new List<string>();
        var animator = figure.Add<Animator>(a => a.States =
        [
            new() { Name = "Rest", Entries = [new() { From = "Wave", AtEnd = true, Fade = 0.1f }] },
            new()
            {
                Name = "Wave",
                Clip = new()
                {
                    Tracks = [new()
                    {
                        Joint = "arm", Times = [0, 0.5f, 1],
                        Turns = [default(Quaternion) with { W = 1 }, Maths.Euler(0, 0, 90), Quaternion.Identity],
                    }],
                    Events = [new() { Time = 0.5f, Name = "Top" }],
                },
                Entries = [new() { Trigger = "Wave", Fade = 0 }],
            },
        ]);
        animator.Happened += events.Add;
        m_Host.Step(5);
        Assert.Equal("Rest", animator.State);
        animator.Trigger("Wave");
        m_Host.Step(30);
        Assert.Equal("Wave", animator.State);
        Assert.InRange(Maths.ToEuler(arm.LocalRotation).Z, 88, 92);
        m_Host.Step(45);
        Assert.Equal("Rest", animator.State);
        Assert.Equal(["Top"], events);
        Assert.InRange(MathF.Abs(arm.LocalRotation.W), 0.9999f, 1.0001f);
    }

    [Theory]
    [InlineData(0.3f, 0.2f, 0.2f)]
    [InlineData(-0.2f, 0.35f, -0.1f)]
    [InlineData(0.05f, -0.1f, 0.1f)]
    public void A_hand_gets_where_it_reaches_with_its_elbow_on_the_wanted_side(float x, float y, float z)
    {
        var shoulder = Scene.Current.Add("shoulder");
        var elbow = new SceneObject("elbow", shoulder) { LocalPosition = new Vector3(0, -0.28f, 0) };
        var hand = new SceneObject("hand", elbow) { LocalPosition = new Vector3(0, -0.25f, 0.01f) };
        var bend = new Vector3(0, -1, -1);
        var turn = Maths.Euler(20, 30, 40);
        new Limb(shoulder, elbow, hand).Reach(new Vector3(x, y, z), turn, bend, 1);
        Assert.True(Vector3.Distance(hand.Position, new Vector3(x, y, z)) < 0.005f, $"{hand.Position}");
        Assert.True(MathF.Abs(Quaternion.Dot(hand.Rotation, turn)) > 0.999f);
        var middle = hand.Position / 2;
        Assert.True(Vector3.Dot(elbow.Position - middle, bend - middle) > 0);
    }
}
