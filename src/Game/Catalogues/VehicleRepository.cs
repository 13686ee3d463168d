using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Catalogues;

/// <summary>Every car there is. All cars of the game, the player's, the rivals' and the traffic, are created here.</summary>
public sealed partial class VehicleRepository
{
    /// <summary>Shown wherever the wanted car is not on the device.</summary>
    public const string PlaceholderCar = "G6";

    private static readonly OnePerRun<VehicleRepository> m_Instance = new(() => Create());

    private readonly Dictionary<string, CarRepoItem> m_Cars = [];
    private readonly List<CarRepoItem> m_CarList = [];
    private readonly Dictionary<string, string> m_FallbackColors = new() { [Registry.FirstCar] = "cyan" };

    internal VehicleRepository(VehicleLibrary? library)
    {
        foreach (var car in library?.VehicleList ?? [])
            if (m_Cars.TryAdd(car.CarName, car.Clone())) m_CarList.Add(m_Cars[car.CarName]);
    }

    /// <summary>Raised with the car's name once its delivered model can be used.</summary>
    public event Action<string>? VehicleDownloaded;

    public static VehicleRepository Instance => m_Instance.Value;

    public List<CarRepoItem> CarList => m_CarList;

    /// <summary>The base cars with their variants, in the order of the catalogue.</summary>
    public List<CarRepoItemWithVariants> CarListWithVariants
    {
        get
        {
            if (field != null) return field;
            field = [.. m_CarList.Where(car => car.Variant == "").Select(car => new CarRepoItemWithVariants(car))];
            foreach (var variant in m_CarList.Where(car => car.Variant != ""))
                field.Find(group => group.CarRepoItem.CarName == variant.Variant)?.Variants.Add(variant);
            return field;
        }
    }

    /// <summary>Makes sure that the catalogue exists.</summary>
    public void Initialize() { }

    public CarRepoItem? GetCarInfo(string? car) => car == null ? null : m_Cars.GetValueOrDefault(car);

    public bool CarExists(string car) => m_Cars.ContainsKey(car);

    public string GetCarNameFromId(int vehicleId) => m_CarList.Find(car => car.CarId == vehicleId)?.CarName ?? "";

    public int GetIdFromCarName(string carName) => GetCarInfo(carName)?.CarId ?? -1;

    /// <summary>The color of a car that neither the player nor the services gave one.</summary>
    public string GetFallbackColor(string car) => m_FallbackColors.GetValueOrDefault(car, "");

    /// <summary>A new car, for the caller to place, paint and upgrade; its placeholder while it is not on the device.</summary>
    public GameCar? CreateCar(string? car) => GetCarInfo(car) is { } entry ? CreateCar(entry) : null;

    public GameCar? CreateCarByIndex(int index) =>
        index >= 0 && index < m_CarList.Count ? CreateCar(m_CarList[index]) : null;

    /// <summary>The light model that shows an online opponent's car.</summary>
    public VehicleSync? CreateRemoteVehicle(string car)
    {
        if (GetCarInfo(GetCreatableCarName(car)) is not { CarNet: { } model } entry) return null;
        return model.Copy(name: entry.CarName).Add<VehicleSync>();
    }

    /// <summary>The car itself when it is on the device, else the one that stands in for it.</summary>
    public string GetCreatableCarName(string carName)
    {
        if (GetCarInfo(carName) is { Ready: true }) return carName;
        Log.Info($"Returning placeholder vehicle: {PlaceholderCar} for {carName}");
        return PlaceholderCar;
    }

    /// <summary>
    /// Fetches the car's model. The callback runs when a delivery has ended, well or not;
    /// <see cref="VehicleDownloaded"/> tells of every car that became ready.
    /// </summary>
    public void DownloadVehicle(string vehicleName, Action? downloaded = null)
    {
        if (GetCarInfo(vehicleName) is not { Ready: false } car) return;
        Registry.StoppedAssets.Remove(car.PackName);
        var pack = AssetManager.GetOrRequestAssetBundle(car.PackName, delivered =>
        {
            Attach(car, delivered);
            downloaded?.Invoke();
        });
        Attach(car, pack);
    }

    /// <summary>Stops a car on its way. From then on it comes only when the player asks for it.</summary>
    public void Cancel(string vehicleName)
    {
        if (GetCarInfo(vehicleName) is not { Progress: not null } car) return;
        AssetManager.Cancel(car.PackName);
        Registry.StoppedAssets.Add(car.PackName);
        Registry.Save();
    }

    /// <summary>Lets the cars that did not come with the game come by themselves, unless the player stopped them.</summary>
    public void FetchQuietly()
    {
        foreach (var car in m_CarList)
            if (car.MissingBytes > 0 && !Registry.StoppedAssets.Contains(car.PackName)) DownloadVehicle(car.CarName);
    }

    /// <summary>Lets go of all delivered models but those of the given cars; the packs stay on the device.</summary>
    public void UnloadVehicles(ICollection<string>? exceptList = null)
    {
        foreach (var car in m_CarList)
            if (car is { LoadedByRuntimeAsset: true, Ready: true } && exceptList?.Contains(car.CarName) != true)
                AssetManager.UnloadAssetBundle(car.PackName);
    }

    private static VehicleRepository Create()
    {
        var repository = new VehicleRepository(DataAssets.Load<VehicleLibrary>("VehicleLibrary"));
        repository.RegisterTraffic(DefaultTraffic, PackLibrary.Load(DefaultTraffic.ToLowerInvariant()));
        return repository;
    }

    private static GameCar? CreateCar(CarRepoItem entry)
    {
        if ((entry.Car ?? entry.Branda) is not { } model) return null;
        var place = model.Copy(name: entry.CarName);
        if (place.GetBelow<GameCar>() is not { } car)
        {
            place.Destroy();
            return null;
        }

        car.RepoItem = entry;
        return car;
    }

    private void Attach(CarRepoItem car, Pack? pack)
    {
        if (pack == null || car.Ready || !pack.Has("Vehicle.glb")) return;
        car.Delivered = pack;
        car.LoadedByRuntimeAsset = true;
        if (!Registry.DownloadedCars.Contains(car.CarName))
        {
            Registry.DownloadedCars.Add(car.CarName);
            Registry.Save();
        }

        VehicleDownloaded?.Invoke(car.CarName);
    }
}
