/*
 * Checks when a resting room's picture is complete and how often it is then due again. The
 * constructor sets up a camera and a light and steps once, so that the test starts with a scene
 * that has run. Look() feeds the shared RoomRest and IsDue() asks it, always in that order within
 * a frame.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Rendering;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Rendering;

public sealed class RoomRestTests
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly RoomRest m_Rest = new();
    private readonly SceneObject m_Eye = Scene.Current.Add("Eye");

    public RoomRestTests()
    {
        m_Eye.Add<Camera>();
        Scene.Current.Add("Room").Add<RoomLight>();
        m_Host.Step();
    }

    [Fact]
    public void A_room_at_rest_is_shown_anew_only_for_what_changes()
    {
        var pictures = 0;
        for (; !m_Rest.IsComplete; pictures++) Look();
        Assert.InRange(pictures, RestingPicture.Samples, 40);
        Assert.True(IsDue(0));
        Assert.Equal(0, Count(0, frames: 60));

        // A small change is worth a new picture in about one frame of three, a large one in all
        // 60.
        Assert.InRange(Count(0.01f, frames: 60), 15, 25);
        Assert.Equal(60, Count(0.5f, frames: 60));
        m_Rest.ShowAgain();
        // ShowAgain() is used up by a single picture, even though nothing changed.
        Assert.Equal(1, Count(0, frames: 60));

        m_Eye.Position += Vector3.UnitX;
        Look();
        // A moved eye discards the collected samples at the next look.
        Assert.True(m_Rest is { IsComplete: false, IsShown: false, Sample: < 0 });
    }

    private int Count(float changed, int frames)
    {
        var count = 0;
        for (var i = 0; i < frames; i++)
        {
            m_Host.Step();
            Look();
            if (IsDue(changed)) count++;
        }

        return count;
    }

    private void Look() => m_Rest.Look(DrawList.Room, default);

    private bool IsDue(float changed) => m_Rest.IsDue(changed, out _);
}
