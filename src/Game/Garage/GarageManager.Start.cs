/*
 * Prepares the game for a stay in the garage and keeps the room in step with late news. OnCreated
 * calls ForgetRace before it opens the player's room, then StartManagers and Listen; OnStarted
 * calls FetchLatePacks. From then on, events refill slots or dress the driver again, until
 * OnDestroyed calls StopListening.
 */
using Duneshift.Engine.Sounds;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;
using Duneshift.Game.Social;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>What the garage does for the whole game when it opens, and what it listens to.</summary>
public sealed partial class GarageManager
{
    private static void ForgetRace()
    {
        RaceContext.RestoreMode();
        GameManager.MultiRematchCount = 0;
        // Must come before the room opens: ChooseFirst looks up the slot by this name, and a car
        // that isn't owned would send the player to garage 0, slot 0.
        if (!Inventory.Instance.IsCarOwned(Registry.CurrentCar)) Registry.CurrentCar = Registry.FirstCar;
        if (!AdManager.Instance.IsPausedByAds) Mixer.Paused = false;
    }

    private static void StartManagers()
    {
        GeneralManager.Initialize();
        MissionManager.Instance.Initialize();
        NotificationManager.Instance.Initialize();
        FirebaseManager.Instance.Init();
        OnlineServicePF.EnterGarage();
        // These flags are only ever set here, so a link stays known after a later login of another
        // type.
        if (Registry.LoginType == LoginType.Facebook) Registry.FacebookLinked = true;
        if (Registry.LoginType == LoginType.Apple) Registry.AppleLinked = true;
    }

    /// <summary>Frees the memory of the roads, and downloads what is missing on the device.</summary>
    private static void FetchLatePacks()
    {
        MapRepository.Instance.UnloadMaps("");
        MapRepository.Instance.FetchQuietly();
        HornRepository.Instance.Download();
        CustomizationRepository.Instance.Download();
    }

    private void Listen()
    {
        QualityManager.Instance.OnQualityUpdated += m_Buildings.Follow;
        VehicleRepository.Instance.VehicleDownloaded += OnVehicleDownloaded;
        OnlineServicePF.WelcomeDataReceived += OnWelcomeData;
        OnlineServicePF.InventoryLateUpdated += m_NewCars.LookForNew;
        CustomizationRepository.Instance.Downloaded += m_Driver.SuitUp;
    }

    /// <summary>
    /// Must mirror Listen line by line. The publishers outlive this garage, and a handler left
    /// behind would keep it in memory and act on a room that is gone.
    /// </summary>
    private void StopListening()
    {
        QualityManager.Instance.OnQualityUpdated -= m_Buildings.Follow;
        VehicleRepository.Instance.VehicleDownloaded -= OnVehicleDownloaded;
        OnlineServicePF.WelcomeDataReceived -= OnWelcomeData;
        OnlineServicePF.InventoryLateUpdated -= m_NewCars.LookForNew;
        CustomizationRepository.Instance.Downloaded -= m_Driver.SuitUp;
    }

    /// <summary>The services may know another order of the cars than this device.</summary>
    private void OnWelcomeData()
    {
        if (UserGarage == null) return;
        m_Cars.Fill();
        m_Driver.SuitUp();
    }

    /// <summary>Replaces the placeholder by the car itself.</summary>
    private void OnVehicleDownloaded(string name)
    {
        if (CarDealer != null && CurrentCar?.Object.Name == name) CreateDealerCar(name, force: true);
        // Goes on after a match: if slots 0 and 2 both hold the name, both are filled again.
        for (var slot = 0; slot < m_Cars.Slots.Count; slot++)
            if (m_Cars.Slots[slot].Car?.Object.Name == name) m_Cars.FillSlot(slot, force: true);
    }
}
