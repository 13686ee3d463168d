using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>
/// The room behind the menus: the player's garage or the dealer's hall, with its cars. Each part is a separate class; this one
/// calls them in the right order.
/// </summary>
public sealed partial class GarageManager : Component
{
    private const float GlideSeconds = 2;
    private const float SecondsBetweenQualityChecks = 5;

    private readonly ParkedCars m_Cars;
    private readonly GarageDriver m_Driver;
    private readonly NewCars m_NewCars;
    private readonly Buildings m_Buildings = new();
    private readonly GarageRooms m_Rooms = new();
    private readonly OrbitCamera m_Orbit;
    private readonly CarSeat m_Seat;
    private readonly GearStage m_GearStage;
    private readonly GarageFlight m_Flight;
    private readonly ViewControl m_Control;
    private readonly UpgradeEffect m_UpgradeEffect;

    private UserGarage? m_UserGarage;
    private CarDealer? m_CarDealer;
    private bool m_ShouldRememberRegistryCar = true;
    private bool m_FirstUpdate = true;

    static GarageManager() => HostReset.Register(() => (Instance, GarageLoadCountInThisRun, OnUpdate) = (null, 0, null));

    public GarageManager()
    {
        m_Cars = new ParkedCars(this);
        m_Driver = new GarageDriver(this);
        m_NewCars = new NewCars(this);
        m_Orbit = new OrbitCamera(Cameras);
        m_Seat = new CarSeat(Cameras);
        m_GearStage = new GearStage(Cameras);
        m_Flight = new GarageFlight(Cameras, m_Orbit);
        m_Control = new ViewControl(this, m_Orbit, new CarTouch(this));
        m_UpgradeEffect = new UpgradeEffect(this);
    }

    /// <summary>Raised in every frame, after the garage was updated.</summary>
    public static event Action? OnUpdate;

    /// <summary>The loaded garage, or null during a race.</summary>
    public static GarageManager? Instance { get; private set; }

    /// <summary>How often the garage was entered in this run.</summary>
    public static int GarageLoadCountInThisRun { get; set; }

    public GarageCameras Cameras { get; } = new();

    /// <summary>The player's room while it is the one that is shown.</summary>
    [NotTemplateData]
    public UserGarage? UserGarage
    {
        get => m_UserGarage.OrNone();
        set
        {
            Cameras.Change(Cameras.CarOrbitCam, GlideSeconds);
            m_UserGarage = value;
            if (value != null) EnterGarage(value);
        }
    }

    /// <summary>The dealer's hall while it is the one that is shown.</summary>
    [NotTemplateData]
    public CarDealer? CarDealer
    {
        get => m_CarDealer.OrNone();
        set
        {
            Cameras.Change(Cameras.CarOrbitCam, GlideSeconds);
            m_CarDealer = value;
            if (value != null) EnterDealer(value);
        }
    }

    public void OpenPlayerGarage() => m_Rooms.Open(GarageScene.PlayerGarage, QualityStage.Garage);

    public void OpenCarDealer() => m_Rooms.Open(GarageScene.Dealer, QualityStage.Dealer);

    public void AddBuilding(BuildingSettings building) => m_Buildings.Add(building);

    public void RemoveBuilding(BuildingSettings building) => m_Buildings.Remove(building);

    /// <summary>Stores the present car, at which the next visit begins.</summary>
    public void RememberCar()
    {
        if (UserGarage == null || CurrentCar is not { } car) return;
        Registry.CurrentCar = car.Object.Name;
        Registry.Save();
    }

    protected override void OnCreated()
    {
        Instance = this;
        ForgetRace();
        OpenPlayerGarage();
        StartManagers();
        Listen();
    }

    protected override void OnStarted()
    {
        Clock.Scale = 1;
        // The rooms bring their own light. Portraits are taken by day, whatever dusk or rain the player has left behind.
        Surroundings.Current = new Surroundings();
        m_NewCars.Start();
        FetchLatePacks();
        Analytics.Instance.SendRetention();
    }

    protected override void OnFrame()
    {
        if (m_FirstUpdate)
        {
            // Listeners that subscribed while the scene was being built must hear of the first car too.
            m_FirstUpdate = false;
            m_Cars.RaiseChanged();
        }

        OnlineServicePF.Update();
        CheckQuality();
        m_Control.Update(IngarageUI.Instance);
        m_Orbit.Advance();
        m_Seat.Advance();
        m_GearStage.Advance();
        OnUpdate?.Invoke();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        if (Instance == this) Instance = null;
    }

    private void CheckQuality()
    {
        // Pictures of a resting room don't count, so this can take a while.
        if (QualityManager.Instance.GetMeasuredSeconds() <= SecondsBetweenQualityChecks) return;
        QualityManager.Instance.CheckAndUpdateQuality();
        QualityManager.Instance.RestartFpsTimer();
    }

    private void EnterGarage(UserGarage room)
    {
        m_Driver.Show(room.CharacterPosition);
        m_Cars.EnterRoom(room.Slots);
        var (garage, slot) = ChooseFirst();
        // The position may be empty.
        if (m_Cars.Slots.ElementAtOrDefault(slot) is { } place) m_Orbit.Focus(place.Position, place.Forward, 0);
        ShowGarage(room, garage);
        Focus(slot, seconds: 0);
        Cameras.Cut();
        SoundManager.Instance.Play(MenuSound.Garage);
    }

    /// <summary>The player's last car at first, later the place where the player was before.</summary>
    private (int Garage, int Slot) ChooseFirst()
    {
        var layout = Registry.GaragePositions;
        if (!m_ShouldRememberRegistryCar) return (m_Cars.Garage < layout.Garages.Count ? m_Cars.Garage : 0, m_Cars.Slot);
        m_ShouldRememberRegistryCar = false;
        return Inventory.Instance.IsCarOwned(Registry.CurrentCar) && layout.GetVehiclePosition(Registry.CurrentCar, out var garage, out var slot)
            ? (garage, slot)
            : (0, 0);
    }

    private void EnterDealer(CarDealer hall)
    {
        m_Flight.Cancel();
        if (!IsInCharacterCustomization) m_Driver.Hide();
        m_Cars.Clear();
        if (hall.VehicleSlot is { } stand) m_Orbit.Focus(stand.Position, stand.Forward, 0);
        CreateDealerCar(Inventory.Instance.GetNonOwnedVehicle(), force: false);
        Cameras.Cut();
    }

    private void ShowGarage(UserGarage room, int index)
    {
        m_Cars.ShowGarage(index);
        if (room.GarageText is { } number) number.Text = $"{index + 1}";
    }

    private void Focus(int slot, float seconds)
    {
        m_Flight.Cancel();
        // Show a new car from outside.
        if (IsInsideCar()) IngarageUI.Instance?.Screens.GoBackFrom(GarageScreen.CarInterior);
        // A car may also arrive while the driver is being dressed. It is seen afterwards.
        if (!IsInCharacterCustomization) Cameras.Change(Cameras.CarOrbitCam, GlideSeconds);
        if (UserGarage == null || !m_Cars.Choose(slot)) return;
        // At once, since the game may be killed later without notice.
        RememberCar();
        var place = m_Cars.Slots[slot];
        m_Orbit.Focus(place.Position, place.Forward, seconds);
        m_Orbit.SetZoomLimits(CurrentCar!);
    }
}
