using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Garage;

/// <summary>The garage's cameras, and which of them is in use.</summary>
public sealed class GarageCameras
{
    private int m_CamPriority = 20;

    /// <summary>The camera that the window shows.</summary>
    public Camera Main { get; set; } = null!;

    /// <summary>Takes the window's camera from one view to the next.</summary>
    public CameraRig BrainCam { get; set; } = null!;

    /// <summary>Goes around the car.</summary>
    public VirtualCamera CarOrbitCam { get; set; } = null!;

    /// <summary>Sits in the car.</summary>
    public VirtualCamera CarInsideCam { get; set; } = null!;

    public VirtualCamera CharacterCustomizationHelmetCam { get; set; } = null!;

    public VirtualCamera CharacterCustomizationSuitCam { get; set; } = null!;

    public VirtualCamera CharacterCustomizationGloveCam { get; set; } = null!;

    public VirtualCamera? Active { get; private set; }

    /// <summary>Stays true while the gear editor is open.</summary>
    public bool IsInsideCar => CarInsideCam.Priority > CarOrbitCam.Priority;

    /// <summary>Blends to another camera within the given seconds.</summary>
    public void Change(VirtualCamera camera, float blend)
    {
        BrainCam.BlendSeconds = blend;
        camera.Priority = ++m_CamPriority;
        Active = camera;
    }

    /// <summary>Shows the view of the camera in use at once, without the rest of the way there.</summary>
    public void Cut()
    {
        BrainCam.EndBlend();
        Main.Object.SetPlace(Active!.Object.Position, Active.Object.Rotation);
        Main.FieldOfView = Active.FieldOfView;
        Main.Object.MarkJump();
    }
}
