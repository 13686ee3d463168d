using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race;

/// <summary>Through which eyes the race is seen.</summary>
public sealed partial class GameManager
{
    private int m_CameraPriority = 50;

    /// <summary>The camera that the window shows; in a race it sits in the cockpit.</summary>
    public Camera? MainCamera { get; set; }

    public VirtualCamera? RaceStartVCam { get; set; }

    public VirtualCamera? RaceStartVCam2 { get; set; }

    /// <summary>Objects that go where the player's car goes, and those that only follow it along the road.</summary>
    public SceneObject? MovingWithUser { get; private set; }

    public SceneObject? MovingWithUserOnlyZ { get; private set; }

    /// <summary>From where the cars' light flares are seen, if not from the main camera.</summary>
    public SceneObject? ActiveCamera { get; set; }

    /// <summary>Looks through another virtual camera, after a flight of these seconds.</summary>
    public void ChangeCam(VirtualCamera? camera, float blend)
    {
        if (camera == null || MainCamera == null) return;
        camera.Far = QualityManager.Instance?.QualityLevel == Quality.Lowest ? Config.Instance.GetFarClip() : m_AndroidFarClip;
        if (MainCamera.Get<CameraRig>() is { } rig) rig.BlendSeconds = MathF.Max(0, blend);
        camera.Priority = ++m_CameraPriority;
    }

    private void FollowUser()
    {
        if (UserCar == null) return;
        var place = UserCar.Position;
        if (MovingWithUser != null) MovingWithUser.Position = place;
        if (MovingWithUserOnlyZ != null) MovingWithUserOnlyZ.Position = new Vector3(0, 0, place.Z);
    }
}
