using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Garage;

/// <summary>
/// The cameras for the driver while the player chooses gear. They show the part that is being chosen; the player can turn the
/// driver.
/// </summary>
public sealed class GearStage(GarageCameras cameras)
{
    private const float BlendSeconds = 1;
    private const float DegreesPerPixel = 0.5f;
    private const float TurnSeconds = 0.12f;
    private const float PoseSeconds = 0.4f;

    /// <summary>
    /// The stage stays until the profile over it has faded in and stands still. Otherwise the bright room would flash up, or the
    /// fade into it would show the profile double.
    /// </summary>
    private const float FarewellSeconds = 0.4f;

    /// <summary>Gloves are seen from the side on which the hands hang free.</summary>
    private const float GloveYaw = 12;
    private const float MostGloveYaw = 24;

    /// <summary>
    /// The free part of the window's width, in whose middle the driver is shown, since the menu covers the right.
    /// </summary>
    private const float FreeShare = 0.53f;

    private SceneObject? m_Set;
    private Character? m_Figure;
    private Quaternion m_Rest;
    private float m_Yaw;
    private float m_YawSmooth;
    private float m_YawVelocity;
    private DelayedCall? m_Farewell;

    public bool IsOpen { get; private set; }

    public void Enter(Character? figure)
    {
        if (m_Farewell != null) Clear();
        (IsOpen, m_Figure, m_Yaw, m_YawSmooth) = (true, figure, 0, 0);
        if (figure != null)
        {
            m_Rest = figure.Object.Rotation;
            BuildSet(figure.Object);
        }

        Advance();
        cameras.Change(cameras.CharacterCustomizationSuitCam, 0);
        cameras.Cut();
    }

    public void Exit()
    {
        IsOpen = false;
        if (m_Figure.OrNone() is { } figure)
        {
            figure.Object.Rotation = m_Rest;
            figure.Animate(Character.Animation.Idle);
        }

        m_Farewell = Timers.AfterReal(FarewellSeconds, Clear, cameras.Main);
    }

    public void Show(CustomizationType type)
    {
        var isGloves = type == CustomizationType.Gloves;
        if (isGloves) m_Yaw = GloveYaw;
        m_Figure.OrNone()?.Animate(isGloves ? Character.Animation.ShowGloves : Character.Animation.Idle, PoseSeconds);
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
        m_Yaw -= dx * DegreesPerPixel;
        if (cameras.Active == cameras.CharacterCustomizationGloveCam) m_Yaw = Math.Clamp(m_Yaw, 0, MostGloveYaw);
    }

    /// <summary>Turns the driver as requested, and keeps him visible in windows of any shape.</summary>
    public void Advance()
    {
        if (!IsOpen || m_Figure.OrNone() is not { } figure) return;
        m_YawSmooth = Maths.SmoothDamp(m_YawSmooth, m_Yaw, ref m_YawVelocity, TurnSeconds, Clock.RealDelta);
        figure.Object.Rotation = m_Rest * Maths.Euler(0, m_YawSmooth, 0);
        var place = figure.Object.Position;
        if (m_Set.Exists()) m_Set.Position = place;
        Aim(cameras.CharacterCustomizationSuitCam, place + new Vector3(0, 0.86f, 0), new Vector2(0.46f, 1.1f), 25, 5);
        Aim(cameras.CharacterCustomizationHelmetCam, place + new Vector3(0, 1.5f, 0), new Vector2(0.36f, 0.40f), 32, 4);
        Aim(cameras.CharacterCustomizationGloveCam, place + new Vector3(0, 1.25f, 0), new Vector2(0.34f, 0.25f), 10, 4);
    }

    private void Clear()
    {
        m_Farewell?.Cancel();
        m_Farewell = null;
        m_Set.OrNone()?.Destroy();
        cameras.Main.Layers = uint.MaxValue;
        cameras.Change(cameras.CarOrbitCam, 0);
    }

    /// <summary>Hides the room and its cars, so that nothing is between the camera and the driver.</summary>
    private void BuildSet(SceneObject figure)
    {
        if (ResourceManager.Instance.GameResources.CharacterStagePrefab is not { } template) return;
        m_Set = figure.Scene!.Add(template.Copy());
        m_Set.Rotation = m_Rest;
        m_Set.SetLayerBelow(Character.Layer);
        figure.SetLayerBelow(Character.Layer);
        cameras.Main.Layers = 1u << Character.Layer;
    }

    /// <param name="camera">What looks at it.</param>
    /// <param name="aim">The point that is shown in the middle of the free area.</param>
    /// <param name="reach">The distance in metres that must be visible to each side of it and above it.</param>
    /// <param name="beside">Degrees from the driver's front.</param>
    /// <param name="above">Degrees from level.</param>
    private void Aim(VirtualCamera camera, Vector3 aim, Vector2 reach, float beside, float above)
    {
        var half = MathF.Tan(camera.FieldOfView / 2 * Maths.ToRadians);
        var across = half * Screen.Width / Screen.Height;
        var distance = MathF.Max(reach.X / (across * FreeShare), reach.Y / half);
        var way = Vector3.Transform(new Vector3(0, 0, distance), m_Rest * Maths.Euler(-above, beside, 0));
        var aside = MathF.Atan(across * (1 - FreeShare)) * Maths.ToDegrees;
        camera.Object.SetPlace(aim + way, Maths.LookRotation(-way, Vector3.UnitY) * Maths.Euler(0, aside, 0));
    }
}
