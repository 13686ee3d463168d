using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>The room behind the menus: the player's garage or the dealer's hall, with the cars that stand there.</summary>
public sealed class GarageManager : Component
{
    static GarageManager() => HostReset.Register(() => (Instance, GarageLoadCountInThisRun, OnUpdate) = (null, 0, null));

    /// <summary>Every frame, after the garage's own work.</summary>
    public static event Action? OnUpdate;

    public event Action? CurrentCarChanged;

    /// <summary>The loaded garage, or nothing during a race.</summary>
    public static GarageManager? Instance { get; private set; }

    /// <summary>How often the garage was entered in this run.</summary>
    public static int GarageLoadCountInThisRun { get; set; }

    /// <summary>The car that the screens act on.</summary>
    public GameCar? CurrentCar { get => field.OrNone(); private set; }

    public void OpenPlayerGarage() { }

    public void OpenCarDealer() { }

    /// <summary>Goes to the player's car of that name, or has the dealer show it.</summary>
    public void GoGarageOrDealerCreate(string carName) => CurrentCarChanged?.Invoke();

    public int GetCurrentCarPrice() => CurrentCar is { } car ? OnlineServicePF.GetPrice(car.Object.Name) : -1;

    public int GetCurrentCarPriceDiamond() => CurrentCar is { } car ? OnlineServicePF.GetPriceDiamond(car.Object.Name) : -1;

    public int GetCurrentCarPriceRewardedAd() => CurrentCar is { } car ? OnlineServicePF.GetPriceRewardedAd(car.Object.Name) : -1;

    public int GetUnlockLevel() => CurrentCar is { } car ? OnlineServicePF.GetUnlockLevel(car.Object.Name) : -1;

    protected override void OnCreated() => Instance = this;

    protected override void OnFrame() => OnUpdate?.Invoke();

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
