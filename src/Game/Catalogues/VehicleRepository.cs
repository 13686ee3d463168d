using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Catalogues;

/// <summary>
/// The catalogue of all cars. It also creates all cars in the game: those of the player, the opponents and the traffic.
/// </summary>
public sealed partial class VehicleRepository
{
    /// <summary>Shown in place of a car that isn't on the device.</summary>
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

    /// <summary>Raised with the car's name when its downloaded model is loaded.</summary>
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

    /// <summary>The paint of a car for which neither the player nor the services have chosen one.</summary>
    public string GetFallbackColor(string car) => m_FallbackColors.GetValueOrDefault(car, "");

    /// <summary>
    /// Creates a car, which the caller must place, paint and upgrade. Returns its placeholder if it isn't on the device.
    /// </summary>
    public GameCar? CreateCar(string? car) => GetCarInfo(car) is { } entry ? CreateCar(entry) : null;

    public GameCar? CreateCarByIndex(int index) =>
        index >= 0 && index < m_CarList.Count ? CreateCar(m_CarList[index]) : null;

    /// <summary>Creates the simpler model for an online opponent's car.</summary>
    public VehicleSync? CreateRemoteVehicle(string car)
    {
        if (GetCarInfo(GetCreatableCarName(car)) is not { CarNet: { } model } entry) return null;
        return model.Copy(name: entry.CarName).Add<VehicleSync>();
    }

    /// <summary>The name of the car if it is on the device, or else of the one that replaces it.</summary>
    public string GetCreatableCarName(string carName)
    {
        if (GetCarInfo(carName) is { Ready: true }) return carName;
        Log.Info($"Returning placeholder vehicle: {PlaceholderCar} for {carName}");
        return PlaceholderCar;
    }

    /// <summary>
    /// Downloads the car's model. The callback is called when the download has ended, even if it failed; <see
    /// cref="VehicleDownloaded"/> is raised for every car that was loaded.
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

    /// <summary>Stops a car's download. After that it is only continued when the player asks for it.</summary>
    public void Cancel(string vehicleName)
    {
        if (GetCarInfo(vehicleName) is not { Progress: not null } car) return;
        AssetManager.Cancel(car.PackName);
        Registry.StoppedAssets.Add(car.PackName);
        Registry.Save();
    }

    /// <summary>
    /// Downloads all cars that didn't come with the game in the background, except those that the player stopped.
    /// </summary>
    public void FetchQuietly()
    {
        foreach (var car in m_CarList)
            if (car.MissingBytes > 0 && !Registry.StoppedAssets.Contains(car.PackName)) DownloadVehicle(car.CarName);
    }

    /// <summary>Unloads all downloaded models except those of the given cars. The packs stay on the device.</summary>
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
