using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles;

/// <summary>A hidden place in which pictures of a car are taken.</summary>
public sealed class CarStudio
{
    /// <summary>High above everything else, and far from the next studio.</summary>
    private const float Height = 50;

    private const float Width = 40;
    private const int Studios = 8;

    /// <summary>The camera's place for a car whose front is a metre from its middle.</summary>
    private static readonly Vector3 m_CardEye = new(1.6f, 0.6f, 2.05f);

    private static readonly Vector3 m_CardAim = new(0, 0.29f, 0);

    /// <summary>The layers of the player's car and of the driver.</summary>
    private static readonly uint m_CarLayers = CollisionLayers.Mask(Layers.UserCar, Layers.DriverArms);

    private static int m_LastStudio;

    private readonly Camera m_Camera;
    private Action? m_Taken;
    private bool m_IsDrawn;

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

    /// <param name="carName">The car's name. If it isn't on the device yet, its placeholder is used.</param>
    /// <param name="eye">The camera's position relative to the car.</param>
    /// <param name="aim">The point that it looks at, relative to the car.</param>
    public static CarStudio? Open(string carName, Vector3 eye, Vector3 aim)
    {
        var studio = Open(carName);
        studio?.Look(eye, aim);
        return studio;
    }

    /// <summary>Sets the camera for pictures twice as wide as high, like those of the catalogue.</summary>
    public static CarStudio? OpenForCard(string carName)
    {
        var studio = Open(carName);
        studio?.Look(m_CardEye * studio.Car.FrontOffset, m_CardAim * studio.Car.FrontOffset);
        return studio;
    }

    /// <summary>Draws the car's present look into a picture with a transparent background.</summary>
    /// <param name="taken">Called in the frame after the picture was drawn; never without a window.</param>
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

    private void Look(Vector3 eye, Vector3 aim)
    {
        var sun = Surroundings.Current.SunDirection;
        // A car seen from its shady side would seem to have a darker paint, so it is turned to the sun with its other side.
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, eye.X * sun.X < 0 ? 2 * MathF.Atan2(sun.X, sun.Z) : 0);
        Car.Object.Rotation = turn;
        m_Camera.Object.SetPlace(
            Car.Object.Position + Vector3.Transform(eye, turn), Engine.Maths.LookRotation(Vector3.Transform(aim - eye, turn), Vector3.UnitY));
    }

    /// <summary>
    /// Calls back in the next frame, since the scene mustn't be changed while it is being drawn. A quick display draws several times
    /// until then.
    /// </summary>
    private void OnDrawn()
    {
        if (m_IsDrawn) return;
        m_IsDrawn = true;
        Timers.AfterReal(0, () =>
        {
            m_IsDrawn = false;
            if (m_Taken is not { } taken) return;
            (m_Taken, m_Camera.Enabled) = (null, false);
            taken();
        });
    }
}
