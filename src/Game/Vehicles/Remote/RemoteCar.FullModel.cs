using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>
/// The full model, which replaces the simpler one before the start and after the finish, when the car is seen from near.
/// </summary>
public sealed partial class RemoteCar
{
    private GameCar? m_NiceCar;

    public GameCar? FullModel => m_NiceCar.OrNone();

    /// <summary>How far the full model reaches ahead of the car's origin.</summary>
    public float FrontOffset => m_NiceCar?.FrontOffset ?? 0;

    public float LeftOffset => m_NiceCar?.LeftOffset ?? 0;

    public float RightOffset => m_NiceCar?.RightOffset ?? 0;

    public void ShowNiceCar(bool show)
    {
        m_NiceCar ??= CreateNiceCar();
        if (!m_NiceCar.Exists()) return;
        m_NiceCar.Object.Active = show;
        if (Body.Exists()) Body.Active = !show;
    }

    private GameCar? CreateNiceCar()
    {
        if (VehicleRepository.Instance.CreateCar(Object.Name) is not { } car) return null;
        car.Object.SetParent(Object);
        // It is only shown: it can't drive or be hit.
        car.EnterGarageMode();
        car.Enabled = false;
        if (car.VehicleControl is { } drivetrain) drivetrain.Enabled = false;
        if (car.Collider.Exists()) car.Collider.Enabled = false;
        if (car.ShadowParentInGameNiceCar.Exists()) car.ShadowParentInGameNiceCar.Active = false;
        (car.Object.LocalPosition, car.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        car.Object.SetLayerBelow(Layers.NetworkCar);
        Object.Add<OpponentEngine>(engine => engine.Model = car);
        return car;
    }
}
