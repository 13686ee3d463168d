using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Drawing;

public sealed class CameraRigTests
{
    [Fact]
    public void The_camera_cuts_or_flies_to_whichever_view_has_the_highest_priority()
    {
        var host = new GameHost(seed: 1);
        var place = Scene.Current.Add("Camera");
        var camera = place.Add<Camera>();
        var rig = place.Add<CameraRig>();
        var near = AddView(new Vector3(0, 1, 0), 60, priority: 1);
        var far = AddView(new Vector3(10, 1, 0), 90, priority: 0);
        host.Step();
        Assert.Equal((near.Object.Position, 60), (place.Position, camera.FieldOfView));

        rig.BlendSeconds = 1;
        far.Priority = 2;
        host.Step(30);
        Assert.InRange(place.Position.X, 5, 8);
        Assert.InRange(camera.FieldOfView, 75, 85);
        host.Step(31);
        Assert.Equal((far.Object.Position, 90), (place.Position, camera.FieldOfView));

        rig.BlendSeconds = 0;
        far.Object.Active = false;
        host.Step();
        Assert.Equal(near.Object.Position, place.Position);
    }

    private static VirtualCamera AddView(Vector3 position, float fieldOfView, int priority)
    {
        var place = Scene.Current.Add("View");
        place.Position = position;
        return place.Add<VirtualCamera>(view => (view.FieldOfView, view.Priority) = (fieldOfView, priority));
    }
}
