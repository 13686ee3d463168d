using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.StartUp;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Garage;

/// <summary>Short forwards to the parts of the garage, for the menus.</summary>
public sealed partial class GarageManager
{
    public event Action? CurrentCarChanged { add => m_Cars.CurrentChanged += value; remove => m_Cars.CurrentChanged -= value; }

    /// <summary>The car that the screens act on.</summary>
    public GameCar? CurrentCar => m_Cars.Current;

    public int CurrentGarageIndex => m_Cars.Garage;

    public int CurrentCarSlotIndex => m_Cars.Slot;

    public IReadOnlyList<GarageSlot> UserGarageSlots => m_Cars.Slots;

    public VirtualCamera CarOrbitCam => Cameras.CarOrbitCam;

    public double LastCameraControlTime => m_Control.LastCameraControlTime;

    /// <summary>The driver's figure, which the gear editor dresses.</summary>
    public Character? CharacterCustomization => m_Driver.Figure;

    public bool IsInCharacterCustomization => m_GearStage.IsOpen;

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

    public int GetCurrentCarPrice() => Price(OnlineServicePF.GetPrice, car => car.Price);

    public int GetCurrentCarPriceDiamond() => Price(OnlineServicePF.GetPriceDiamond, car => car.PriceDiamond);

    public int GetCurrentCarPriceRewardedAd() => Price(OnlineServicePF.GetPriceRewardedAd, car => car.PriceRewardedAd);

    public int GetUnlockLevel() => CurrentCar is { } car ? OnlineServicePF.GetUnlockLevel(car.Object.Name) : -1;

    public void ChangeCam(VirtualCamera camera, float blend) => Cameras.Change(camera, blend);

    public bool IsInsideCar() => Cameras.IsInsideCar;

    public void EnterInsideCar()
    {
        // During the flight to another garage there is no car to sit in.
        if (!m_Flight.IsUnderWay && SitDown()) IngarageUI.Instance?.ChangeScreen(GarageScreen.CarInterior, ScreenTransition.Push);
    }

    /// <summary>False when the car has no seat to look from.</summary>
    public bool SitDown() => m_Seat.Enter(CurrentCar);

    public void ExitInsideCar()
    {
        if (CurrentCar != null) m_Seat.Exit();
    }

    public void ToggleEnterCar()
    {
        if (IsInsideCar()) ExitInsideCar();
        else EnterInsideCar();
    }

    public void RotateCarInsideView(float dx) => m_Seat.Rotate(dx);

    public void EnterCharacterCustomization()
    {
        m_Driver.Show(null);
        m_GearStage.Enter(CharacterCustomization);
    }

    public void ExitCharacterCustomization()
    {
        m_GearStage.Exit();
        if (CarDealer != null) m_Driver.Hide();
        SuitUpCharacter();
    }

    public void ChangeCharacterCustomizationCam(CustomizationType customizationType) => m_GearStage.Show(customizationType);

    public void RotateCharacterCustomization(float dx) => m_GearStage.Rotate(dx);

    public void ResetZoomLimits() => m_Orbit.ResetZoomLimits();

    /// <summary>Plays the effect for the last upgrade, if its car is still shown.</summary>
    public void DoUpgradeEffect() => m_UpgradeEffect.Play(CurrentCar);

    /// <summary>Dresses the driver everywhere in what the player chose to wear.</summary>
    public void SuitUpCharacter()
    {
        m_Driver.SuitUp();
        GeneralManager.Instance?.ProfileCharacter?.SuitUp();
    }

    /// <summary>Changes the gear in the profile's picture.</summary>
    public static void SetProfileCharacter(int helmet, int suit, int glove)
    {
        if (GeneralManager.Instance?.ProfileCharacter is { } figure) (figure.Helmet, figure.Suit, figure.Glove) = (helmet, suit, glove);
    }

    public void AddBuilding(BuildingSettings building) => m_Buildings.Add(building);

    public void RemoveBuilding(BuildingSettings building) => m_Buildings.Remove(building);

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
