using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>Lets the player sit down in the standing car and look around.</summary>
public sealed class CarSeat(GarageCameras cameras, Component owner)
{
    private const float BlendSeconds = 1;
    private const float DegreesPerPixel = 0.1f;

    /// <summary>To either side of straight ahead.</summary>
    private const float WidestLook = 20;

    private GameCar? m_Car;
    private float m_Yaw;
    private Quaternion m_Ahead = Quaternion.Identity;

    public bool Enter(GameCar? car)
    {
        if (car?.GarageInsideView.OrNone() is not { } seat) return false;
        m_Car = car;
        (m_Yaw, m_Ahead) = (0, seat.Rotation);
        cameras.CarInsideCam.Object.SetPlace(seat.Position, m_Ahead);
        cameras.Change(cameras.CarInsideCam, BlendSeconds);
        Timers.After(BlendSeconds, () =>
        {
            if (cameras.IsInsideCar && m_Car == car && car.Exists()) car.ShowCockpitInGarage(true);
        }, owner);
        return true;
    }

    public void Exit()
    {
        m_Car.OrNone()?.ShowCockpitInGarage(false);
        m_Car = null;
        cameras.Change(cameras.CarOrbitCam, BlendSeconds);
    }

    public void Rotate(float dx)
    {
        m_Yaw = Math.Clamp(m_Yaw - dx * DegreesPerPixel, -WidestLook, WidestLook);
        cameras.CarInsideCam.Object.Rotation = m_Ahead * Maths.Euler(0, m_Yaw, 0);
    }
}
