using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Garage;

/// <summary>Looks at the driver while the player chooses what to wear.</summary>
public sealed class GearStage(GarageCameras cameras)
{
    private const float BlendSeconds = 1;
    private const float DegreesPerPixel = 0.5f;

    /// <summary>Gloves are seen from the side on which the hands hang free.</summary>
    private const float GloveYaw = 12;
    private const float MostGloveYaw = 24;

    /// <summary>Degrees that leave the right half of the window to the gear to choose from.</summary>
    private const float BesidePanel = 9;

    private Character? m_Figure;
    private Quaternion m_Rest;
    private float m_Yaw;

    public bool IsOpen { get; private set; }

    public void Enter(Character? figure)
    {
        (IsOpen, m_Figure, m_Yaw) = (true, figure, 0);
        if (figure != null)
        {
            m_Rest = figure.Object.Rotation;
            Aim(cameras.CharacterCustomizationSuitCam, 0.95f, 5.4f, 25, 2);
            Aim(cameras.CharacterCustomizationHelmetCam, 1.66f, 1.25f, 32, 6);
            Aim(cameras.CharacterCustomizationGloveCam, 0.9f, 2.2f, 10, 4);
        }

        cameras.Change(cameras.CharacterCustomizationSuitCam, 0);
    }

    public void Exit()
    {
        IsOpen = false;
        if (m_Figure.OrNone() is { } figure) figure.Object.Rotation = m_Rest;
        cameras.Change(cameras.CarOrbitCam, 0);
    }

    public void Show(CustomizationType type)
    {
        if (type == CustomizationType.Gloves) Turn(GloveYaw);
        var camera = type switch
        {
            CustomizationType.Helmet => cameras.CharacterCustomizationHelmetCam,
            CustomizationType.Skins => cameras.CharacterCustomizationSuitCam,
            CustomizationType.Gloves => cameras.CharacterCustomizationGloveCam,
            _ => null,
        };
        if (camera != null) cameras.Change(camera, BlendSeconds);
    }

    public void Rotate(float dx)
    {
        var yaw = m_Yaw - dx * DegreesPerPixel;
        Turn(cameras.Active == cameras.CharacterCustomizationGloveCam ? Math.Clamp(yaw, 0, MostGloveYaw) : yaw);
    }

    private void Turn(float yaw)
    {
        m_Yaw = yaw;
        if (m_Figure.OrNone() is { } figure) figure.Object.Rotation = m_Rest * Maths.Euler(0, yaw, 0);
    }

    /// <summary>Looks at a height of the figure from some degrees beside its front and above.</summary>
    private void Aim(VirtualCamera camera, float height, float distance, float beside, float above)
    {
        var aim = m_Figure!.Object.Position + new Vector3(0, height, 0);
        var way = Vector3.Transform(new Vector3(0, 0, distance), m_Rest * Maths.Euler(-above, beside, 0));
        camera.Object.SetPlace(aim + way, Maths.LookRotation(-way, Vector3.UnitY) * Maths.Euler(0, BesidePanel, 0));
    }
}
