using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Cameras;

/// <summary>Widens the driver's view with speed, and further while nitro burns.</summary>
[Order(30)]
public sealed class CameraEffector : Component
{
    private const float NitroWidening = 1.18f;

    /// <summary>The view angle in degrees from <see cref="MaxFovSpeed"/> on.</summary>
    public float MaxFov = 90;

    /// <summary>The view angle in degrees up to <see cref="MinFovSpeed"/>.</summary>
    public float MinFov = 60;

    /// <summary>In km/h.</summary>
    public float MinFovSpeed = 50;

    public float MaxFovSpeed = 100;

    private VirtualCamera? m_VirtualCamera;
    private GameCar? m_Vehicle;
    private float m_FovVelocity;
    private float m_Fov;

    protected override void OnStarted()
    {
        m_VirtualCamera = Get<VirtualCamera>();
        m_Vehicle = Object.GetAbove<GameCar>();
        m_Fov = MinFov;
    }

    protected override void OnFrame()
    {
        if (!IRace.Current.Exists() || m_VirtualCamera == null || m_Vehicle == null) return;
        var goal = Maths.Lerp(MinFov, MaxFov, Maths.InverseLerp(MinFovSpeed, MaxFovSpeed, m_Vehicle.ForwardSpeedKmh));
        if (m_Vehicle.VehicleControl is { IsNitroStreaming: true }) goal *= NitroWidening;
        m_Fov = Maths.SmoothDamp(m_Fov, goal, ref m_FovVelocity, 0.2f, Clock.Delta);
        m_VirtualCamera.FieldOfView = m_Fov;
    }
}
