using Duneshift.Engine;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>The cars in the room: which of them is shown, the ways to the others, and their prices.</summary>
public sealed partial class GarageManager
{
    public event Action? CurrentCarChanged { add => m_Cars.CurrentChanged += value; remove => m_Cars.CurrentChanged -= value; }

    /// <summary>The car that the screens act on.</summary>
    public GameCar? CurrentCar => m_Cars.Current;

    public int CurrentGarageIndex => m_Cars.Garage;

    public int CurrentCarSlotIndex => m_Cars.Slot;

    public IReadOnlyList<GarageSlot> UserGarageSlots => m_Cars.Slots;

    /// <summary>Goes to the player's car of that name, or has the dealer show it.</summary>
    public void GoGarageOrDealerCreate(string carName)
    {
        if (CarDealer != null) CreateDealerCar(carName, force: false);
        else if (UserGarage != null && (CurrentCar?.Object.Name != carName || m_Flight.IsUnderWay)) GoToCar(carName);
    }

    public void GoToCar(string carName)
    {
        if (UserGarage is not { } room || !Registry.GaragePositions.GetVehiclePosition(carName, out var garage, out var slot)) return;
        if (garage == CurrentGarageIndex)
        {
            GoToCarSlot(slot);
            return;
        }

        var (exit, entry) = garage < CurrentGarageIndex
            ? (room.PreviousGaragePoint, room.NextGaragePoint)
            : (room.NextGaragePoint, room.PreviousGaragePoint);
        // Behind another screen the flight can't be seen, and the next press there may need the car.
        if (exit == null || entry == null || IngarageUI.Instance is { IsRoomInFront: false }) ChangeGarage(garage, slot);
        else m_Flight.Start(exit, entry, () => ChangeGarage(garage, slot));
    }

    /// <summary>Moves to a position of the present garage.</summary>
    public void GoToCarSlot(int slot) => Focus(slot, GlideSeconds);

    /// <summary>Shows another of the player's garages in the same room.</summary>
    /// <param name="slot">The position, or -1 for the present one.</param>
    public void ChangeGarage(int garage, int slot)
    {
        if (UserGarage is not { } room) return;
        var isShown = garage == CurrentGarageIndex;
        ShowGarage(room, garage);
        Focus(slot < 0 ? CurrentCarSlotIndex : slot, isShown ? GlideSeconds : 0);
        // On the way to the car, others would pass by that were not there a moment ago.
        if (!isShown) Cameras.Cut();
    }

    public void CreateGarageCarBySlot(int slot, bool force) => m_Cars.FillSlot(slot, force);

    public void CreateDealerCar(string carName, bool force)
    {
        if (CarDealer?.VehicleSlot is { } stand) m_Cars.ShowOnStand(carName, stand, force);
    }

    public GameCar? CreateCar(string carName, Action? downloaded = null) => m_Cars.Create(carName, downloaded);

    /// <summary>Applies the player's paints, skins and upgrades to the cars.</summary>
    public void DressCars() => m_Cars.Dress();

    public void DestroyCars() => m_Cars.Clear();

    /// <summary>The first car that is new since the last check, or an empty text.</summary>
    public string DetectNewlyBoughtCar() => m_NewCars.Detect();

    /// <summary>Whether a new car is about to be presented.</summary>
    public bool IsEntranceDue => m_NewCars.IsEntranceDue;

    public int GetCurrentCarPrice() => Price(OnlineServicePF.GetPrice, car => car.Price);

    public int GetCurrentCarPriceDiamond() => Price(OnlineServicePF.GetPriceDiamond, car => car.PriceDiamond);

    public int GetCurrentCarPriceRewardedAd() => Price(OnlineServicePF.GetPriceRewardedAd, car => car.PriceRewardedAd);

    public int GetUnlockLevel() => CurrentCar is { } car ? OnlineServicePF.GetUnlockLevel(car.Object.Name) : -1;

    /// <summary>Plays the effect for the last upgrade, if its car is still shown.</summary>
    public void DoUpgradeEffect() => m_UpgradeEffect.Play(CurrentCar);

    /// <summary>For developers.</summary>
    public void PrintCurrentGarageSlotCars()
    {
        for (var slot = 0; slot < UserGarageSlots.Count; slot++)
            Log.Info($"{slot}:{Registry.GaragePositions.GetVehicleId(CurrentGarageIndex, slot)} live:{UserGarageSlots[slot].Car != null}");
    }

    private int Price(Func<string, int> ofCatalogue, Func<GameCar, int> ofCar)
    {
        if (CurrentCar is not { } car) return -1;
        var price = ofCatalogue(car.Object.Name);
        return price == -1 ? ofCar(car) : price;
    }
}
