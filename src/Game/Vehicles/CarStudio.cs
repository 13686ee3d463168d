using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles;

/// <summary>A car that sits for portraits, out of everybody's sight.</summary>
public sealed class CarStudio
{
    /// <summary>High above everything else, and far from the next studio.</summary>
    private const float Height = 50;

    private const float Width = 40;
    private const int Studios = 8;

    /// <summary>From the front and the side, for a car whose front is a metre from its middle.</summary>
    private static readonly Vector3 m_CardEye = new(1.6f, 0.6f, 2.05f);

    private static readonly Vector3 m_CardAim = new(0, 0.29f, 0);

    /// <summary>The layers of the player's car and of the driver.</summary>
    private static readonly uint m_CarLayers = CollisionLayers.Mask(Layers.UserCar, Layers.DriverArms);

    private static int m_LastStudio;

    private readonly Camera m_Camera;
    private Action? m_Taken;

    private CarStudio(GameCar car)
    {
        m_LastStudio = (m_LastStudio + 1) % Studios;
        Car = car;
        Scene.Current.Add(car.Object);
        car.Object.Position = new Vector3(m_LastStudio * Width, Height, 0);
        car.EnterGarageMode();
        car.SetGaragePhysicsActive(false);
        var stand = Scene.Current.Add("cam");
        m_Camera = stand.Add<Camera>(camera =>
            (camera.Layers, camera.Clear, camera.ClearColor, camera.FieldOfView) = (m_CarLayers, ClearMode.Color, Vector4.Zero, 30));
        m_Camera.Enabled = false;
        m_Camera.Drawn += OnDrawn;
    }

    public GameCar Car { get; }

    /// <param name="carName">What isn't on the device yet lets another car sit for it.</param>
    /// <param name="eye">The camera's place, from the car's.</param>
    /// <param name="aim">What it looks at, from the car's place.</param>
    public static CarStudio? Open(string carName, Vector3 eye, Vector3 aim)
    {
        var studio = Open(carName);
        studio?.Look(eye, aim);
        return studio;
    }

    /// <summary>Lets the car fill a picture twice as wide as high, as the catalogue's pictures do.</summary>
    public static CarStudio? OpenForCard(string carName)
    {
        var studio = Open(carName);
        studio?.Look(m_CardEye * studio.Car.FrontOffset, m_CardAim * studio.Car.FrontOffset);
        return studio;
    }

    /// <summary>Puts the car before nothing, as it looks now, into a picture.</summary>
    /// <param name="taken">Comes in the frame after the picture was drawn; never without a window.</param>
    public void Photograph(RenderTexture picture, Action taken)
    {
        (m_Camera.Target, m_Camera.Enabled, m_Taken) = (picture, true, taken);
    }

    public void Close()
    {
        m_Taken = null;
        Car.Object.Destroy();
        m_Camera.Object.Destroy();
    }

    private static CarStudio? Open(string carName) =>
        VehicleRepository.Instance.CreateCar(VehicleRepository.Instance.GetCreatableCarName(carName)) is { } car ? new CarStudio(car) : null;

    private void Look(Vector3 eye, Vector3 aim) =>
        m_Camera.Object.SetPlace(Car.Object.Position + eye, Engine.Maths.LookRotation(aim - eye, Vector3.UnitY));

    /// <summary>Nothing may change the scene while it is being drawn.</summary>
    private void OnDrawn() => Timers.AfterReal(0, () =>
    {
        if (m_Taken is not { } taken) return;
        (m_Taken, m_Camera.Enabled) = (null, false);
        taken();
    });
}
