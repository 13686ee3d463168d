using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>
/// The camera that moves around a car, up and down, nearer and farther. It follows the input smoothly with a delay.
/// </summary>
public sealed class OrbitCamera(GarageCameras cameras)
{
    /// <summary>The first angle, at which the driver is visible beside the car.</summary>
    private const float FirstAngle = -40;
    private const float FirstElevation = 22;

    private const float DegreePerUnit = 180;
    private const float VerticalDegreePerUnit = 50;
    private const float VerticalAngleMin = 20;
    private const float VerticalAngleMax = 80;

    /// <summary>The least distance, at which the camera doesn't enter the bonnet.</summary>
    private const float DefaultMinZoom = 3.1f;
    private const float DefaultMaxZoom = 4.5f;
    private const float ZoomPerUnit = 7;
    private const float ReturnSeconds = 0.5f;
    private const float HorizontalSmoothTime = 0.4f;
    private const float SmoothTime = 0.3f;

    /// <summary>Height of the point that stays in view, above the floor.</summary>
    private const float AimHeight = 0.5f;

    /// <summary>Between two places the camera rises to this height, at which it passes over the tallest car.</summary>
    private const float HeightOverCars = 2.4f;
    private const float RiseSeconds = 0.5f;

    /// <summary>
    /// How far the car is shown from the window's middle, relative to half its size, since menus cover the right and the bottom.
    /// </summary>
    private const float Aside = 0.2f;
    private const float Above = 0.1f;

    /// <summary>Narrower windows open the view instead of cutting off the car.</summary>
    private const float UsualAspect = 16f / 9;
    private const float FieldOfView = 59;

    /// <summary>From where a car that is shown alone is seen: lower, nearer and more from the front.</summary>
    private const float AngleAlone = 52;
    private const float ElevationAlone = 7;
    private const float ZoomAlone = 0.96f;

    /// <summary>Leaves room for its name.</summary>
    private const float AboveAlone = 0.2f;

    private float m_HorizontalAngle = FirstAngle;
    private float m_HorizontalSmooth = FirstAngle;
    private float m_HorizontalVelocity;
    private float m_HorizontalDown;
    private float m_VerticalAngle = FirstElevation;
    private float m_VerticalSmooth = FirstElevation;
    private float m_VerticalVelocity;
    private float m_VerticalDown;
    private float m_Zoom = DefaultMaxZoom;
    private float m_ZoomSmooth = DefaultMaxZoom;
    private float m_ZoomVelocity;
    private float m_ZoomDown;
    private float m_MinZoom = DefaultMinZoom;
    private float m_MaxZoom = DefaultMaxZoom;

    private Vector3 m_Place;
    private float m_Heading;
    private Vector3 m_FromPlace;
    private float m_FromHeading;
    private float m_GlideSeconds;
    private float m_GlideTime;

    private float m_Alone;

    /// <summary>From 0 to 1, where the camera is above all cars.</summary>
    private float m_Rise;

    private bool m_IsAway;
    private Vector3 m_AwayPosition;
    private Quaternion m_AwayRotation;
    private float m_ReturnTime = ReturnSeconds;

    /// <summary>
    /// How far the car is shown alone in the window's middle, without room for menus, from 0 to 1. The view returns smoothly, however
    /// suddenly this becomes 0.
    /// </summary>
    public float Aloneness { get; set; }

    /// <summary>Moves to another position; at once for 0 seconds.</summary>
    public void Focus(Vector3 place, Vector3 forward, float seconds)
    {
        (m_FromPlace, m_FromHeading) = Glided();
        (m_Place, m_Heading) = (place, MathF.Atan2(forward.X, forward.Z) * Maths.ToDegrees);
        (m_GlideTime, m_GlideSeconds) = (0, seconds);
        if (seconds <= 0) Cut();
    }

    /// <summary>Looks at the car as at first, however the player has turned the one before.</summary>
    public void Face()
    {
        (m_HorizontalAngle, m_HorizontalSmooth, m_HorizontalVelocity) = (FirstAngle, FirstAngle, 0);
        (m_VerticalAngle, m_VerticalSmooth, m_VerticalVelocity) = (FirstElevation, FirstElevation, 0);
        (m_Zoom, m_ZoomSmooth, m_ZoomVelocity) = (m_MaxZoom, m_MaxZoom, 0);
    }

    /// <summary>Stops moving the camera until <see cref="Return"/>, since another class does.</summary>
    public void Leave() => m_IsAway = true;

    /// <summary>Returns to the car from the camera's present position.</summary>
    public void Return()
    {
        if (!m_IsAway) return;
        (m_IsAway, m_ReturnTime) = (false, 0);
        (m_AwayPosition, m_AwayRotation) = (cameras.CarOrbitCam.Object.Position, cameras.CarOrbitCam.Object.Rotation);
    }

    /// <summary>Flies in from elsewhere: starts at the given share of the way from that point to the current target.</summary>
    public void ComeFrom(Vector3 point, float share, float seconds)
    {
        (m_FromPlace, m_FromHeading) = (Vector3.Lerp(point with { Y = m_Place.Y }, m_Place, share), m_Heading);
        (m_GlideTime, m_GlideSeconds) = (0, seconds);
        Cut();
    }

    /// <summary>Sets the least and greatest distance for a car.</summary>
    public void SetZoomLimits(GameCar car)
    {
        ResetZoomLimits();
        if (car.MinZoom > 0) m_MinZoom = car.MinZoom;
        if (car.MaxZoom > 0) m_MaxZoom = car.MaxZoom;
    }

    public void ResetZoomLimits() => (m_MinZoom, m_MaxZoom) = (DefaultMinZoom, DefaultMaxZoom);

    /// <summary>Stops the camera when the player begins to drag.</summary>
    public void Grab()
    {
        m_HorizontalDown = m_HorizontalAngle = m_HorizontalSmooth;
        m_VerticalDown = m_VerticalAngle;
    }

    /// <summary>Turns the camera by the distance of the drag since its start, y up.</summary>
    public void Drag(Vector2 units)
    {
        m_HorizontalAngle = m_HorizontalDown + units.X * DegreePerUnit;
        m_VerticalAngle = Elevate(m_VerticalDown - units.Y * VerticalDegreePerUnit);
    }

    /// <summary>Turns the camera by some degrees, to the right and up.</summary>
    public void Turn(Vector2 degrees)
    {
        m_HorizontalAngle += degrees.X;
        m_VerticalAngle = Elevate(m_VerticalAngle + degrees.Y);
    }

    public void BeginPinch() => m_ZoomDown = m_Zoom;

    /// <summary>Zooms by the change of the distance between two fingers since their start.</summary>
    public void Pinch(float units) => m_Zoom = Limit(m_ZoomDown - units * ZoomPerUnit);

    public void Zoom(float metres) => m_Zoom = Limit(m_Zoom + metres);

    public void Advance()
    {
        m_Zoom = Limit(m_Zoom);
        m_HorizontalSmooth = Maths.SmoothDamp(m_HorizontalSmooth, m_HorizontalAngle, ref m_HorizontalVelocity, HorizontalSmoothTime, Clock.Delta);
        m_VerticalSmooth = Maths.SmoothDamp(m_VerticalSmooth, m_VerticalAngle, ref m_VerticalVelocity, SmoothTime, Clock.Delta);
        m_ZoomSmooth = Maths.SmoothDamp(m_ZoomSmooth, m_Zoom, ref m_ZoomVelocity, SmoothTime, Clock.Delta);
        m_GlideTime += Clock.Delta;
        var isArriving = m_GlideSeconds - m_GlideTime <= m_Rise * RiseSeconds;
        m_Rise = Maths.MoveTowards(m_Rise, isArriving ? 0 : 1, Clock.Delta / RiseSeconds);
        m_ReturnTime += Clock.Delta;
        m_Alone = MathF.Max(Aloneness, m_Alone - Clock.Delta / ReturnSeconds);
        if (!m_IsAway) Place();
    }

    /// <summary>Moves to the target at once, without animation.</summary>
    private void Cut()
    {
        (m_IsAway, m_ReturnTime, m_Rise, m_Alone) = (false, ReturnSeconds, 0, Aloneness);
        Place();
        cameras.CarOrbitCam.Object.MarkJump();
    }

    private void Place()
    {
        var aspect = (float)Screen.Width / Screen.Height;
        var half = MathF.Tan(FieldOfView / 2 * Maths.ToRadians) * MathF.Max(1, UsualAspect / aspect);
        var (place, heading) = Glided();
        var alone = Maths.Smooth(m_Alone);
        var aim = place + new Vector3(0, AimHeight, 0);
        var elevation = Maths.Lerp(ElevationOverCars(), ElevationAlone, alone);
        heading += m_HorizontalSmooth + AngleAlone * alone;
        var (sin, cos) = MathF.SinCos(elevation * Maths.ToRadians);
        var away = Vector3.Transform(new Vector3(0, sin, cos) * m_ZoomSmooth * Maths.Lerp(1, ZoomAlone, alone), Maths.Euler(0, heading, 0));
        var eye = cameras.CarOrbitCam;
        eye.FieldOfView = 2 * MathF.Atan(half) * Maths.ToDegrees;
        var above = Maths.Lerp(Above, AboveAlone, alone);
        var beside = new Vector2(MathF.Atan(above * half), MathF.Atan(Aside * half * aspect * (1 - alone))) * Maths.ToDegrees;
        var rotation = Maths.Euler(elevation + beside.X, heading + 180 + beside.Y, 0);
        var back = Maths.Smooth(Maths.Clamp01(m_ReturnTime / ReturnSeconds));
        eye.Object.SetPlace(Vector3.Lerp(m_AwayPosition, aim + away, back), Quaternion.Slerp(m_AwayRotation, rotation, back));
    }

    private (Vector3 Place, float Heading) Glided()
    {
        if (m_GlideTime >= m_GlideSeconds) return (m_Place, m_Heading);
        var share = Maths.Smooth(m_GlideTime / m_GlideSeconds);
        return (Maths.Lerp(m_FromPlace, m_Place, share), Maths.LerpAngle(m_FromHeading, m_Heading, share));
    }

    private float ElevationOverCars()
    {
        var needed = MathF.Asin(MathF.Min(1, (HeightOverCars - AimHeight) / m_ZoomSmooth)) * Maths.ToDegrees;
        return Maths.Lerp(m_VerticalSmooth, MathF.Max(m_VerticalSmooth, needed), Maths.Smooth(m_Rise));
    }

    private float Limit(float zoom) => Math.Clamp(zoom, m_MinZoom, m_MaxZoom);

    private static float Elevate(float angle) => Math.Clamp(angle, VerticalAngleMin, VerticalAngleMax);
}
