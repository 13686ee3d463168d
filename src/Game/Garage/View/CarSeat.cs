using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>Lets the player sit in the parked car and look around.</summary>
public sealed class CarSeat(GarageCameras cameras)
{
    private const float BlendSeconds = 1;
    private const float DegreesPerPixel = 0.1f;

    /// <summary>The greatest angle of the view to each side, in degrees.</summary>
    private const float WidestLook = 20;

    /// <summary>
    /// Metres from the seat at which the camera passes the windscreen. The cockpit model appears and disappears there, where it
    /// isn't noticed.
    /// </summary>
    private const float Windscreen = 0.9f;

    private GameCar? m_Car;
    private bool m_IsCockpitShown;
    private float m_Yaw;
    private Quaternion m_Ahead = Quaternion.Identity;

    public bool Enter(GameCar? car)
    {
        if (car?.GarageInsideView.OrNone() is not { } seat) return false;
        if (m_Car != car) ShowCockpit(false);
        m_Car = car;
        var worn = UnsentChoices.Worn;
        car.SetCustomization(worn.EquippedSuit, worn.EquippedGlove);
        (m_Yaw, m_Ahead) = (0, seat.Rotation);
        cameras.CarInsideCam.Object.SetPlace(seat.Position, m_Ahead);
        cameras.Change(cameras.CarInsideCam, BlendSeconds);
        return true;
    }

    public void Exit() => cameras.Change(cameras.CarOrbitCam, BlendSeconds);

    /// <summary>Call it once a frame. It shows the cockpit or the outside model, depending on where the camera is.</summary>
    public void Advance()
    {
        var isInside = Vector3.Distance(cameras.Main.Object.Position, cameras.CarInsideCam.Object.Position) < Windscreen;
        if (isInside != m_IsCockpitShown) ShowCockpit(isInside);
    }

    public void Rotate(float dx)
    {
        m_Yaw = Math.Clamp(m_Yaw - dx * DegreesPerPixel, -WidestLook, WidestLook);
        cameras.CarInsideCam.Object.Rotation = m_Ahead * Maths.Euler(0, m_Yaw, 0);
    }

    private void ShowCockpit(bool isShown)
    {
        m_IsCockpitShown = isShown;
        m_Car.OrNone()?.ShowCockpitInGarage(isShown);
    }
}
