using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>Creates cars for the garage, with soft springs and doors that can be opened.</summary>
public static class GarageCars
{
    /// <summary>The layer on which taps look for the current car's handles.</summary>
    public const int HandleLayer = Layers.UserCar;

    private const float Mass = 1200;
    private const float SuspensionTravel = 0.2f;
    private const float Spring = 45_000;
    private const float Damper = 3500;

    /// <summary>The size of the handles, large enough for a thumb.</summary>
    private static readonly Vector3 m_HandleSize = new(0.7f);

    static GarageCars() => Engine.Hosting.HostReset.Register(() => (CustomPlateIfOwned, RemoteCarGarageTest) = (true, false));

    /// <summary>Whether the player's own cars have the player's number plate.</summary>
    public static bool CustomPlateIfOwned { get; set; } = true;

    /// <summary>A developer's switch: shows above each car the simpler model that opponents see.</summary>
    public static bool RemoteCarGarageTest { get; set; }

    /// <summary>
    /// Creates a car in the scene. One that isn't on the device is downloaded, and a placeholder is shown meanwhile.
    /// </summary>
    public static GameCar? Create(CarRepoItem info, Scene scene, Action? downloaded = null)
    {
        var cars = VehicleRepository.Instance;
        if (!info.Ready) cars.DownloadVehicle(info.CarName, downloaded);
        if (cars.CreateCarByIndex(cars.CarList.IndexOf(info)) is not { } car) return null;
        if (!car.UseOwnGarageWheelSettings) SoftenSprings(car);
        foreach (var handle in car.DoorHandles) AddTapTarget(handle);
        AddTapTarget(car.EnterInsideHandle);
        scene.Add(car.Object);
        car.EnterGarageMode();
        if (CustomPlateIfOwned && Inventory.Instance.IsCarOwned(info.CarName)) car.SetLicensePlate(Registry.LicensePlate);
        UpgradeManager.ApplyOwnedCarUpgrades(car);
        if (RemoteCarGarageTest && info.CarNet is { } light) light.Copy(car.Object).LocalPosition = new Vector3(0, 1.5f, 0);
        return car;
    }

    private static void SoftenSprings(GameCar car)
    {
        if (car.InGarageCar.OrNone()?.GetBelow<SpringCar>() is not { } springs) return;
        (springs.Mass, springs.Travel, springs.Stiffness, springs.Damping) = (Mass, SuspensionTravel, Spring, Damper);
        // Otherwise it rolls off the dealer's stand within an hour.
        springs.Brake = 1;
    }

    private static void AddTapTarget(SceneObject? handle)
    {
        if (!handle.Exists()) return;
        handle.Layer = HandleLayer;
        handle.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (m_HandleSize, true));
    }
}
