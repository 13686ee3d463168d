using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Updates the garage with the services' news, however late it arrives.</summary>
internal sealed class ServiceNews(IngarageUI ui)
{
    /// <summary>Nobody hears when a friend goes offline, and who stays online must be seen again within five minutes.</summary>
    private const float SecondsBetweenLooksAtFriends = 120;

    private readonly LoginNotice m_LoginNotice = new(ui);
    private string m_Player = OnlineServicePF.PlayFabId;

    public void Start()
    {
        OnlineServicePF.LoggedIn += OnLoggedIn;
        OnlineServicePF.WelcomeDataReceived += OnWelcomeData;
        OnlineServicePF.PlayerProfileReceived += OnProfile;
        OnlineServicePF.InventoryUpdated += OnInventoryUpdated;
        OnlineServicePF.CatalogUpdated += OnCatalogUpdated;
        OnlineServicePF.UserXpUpdated += ui.RefreshGUI;
        m_LoginNotice.Start();
        ui.StartRoutine(WatchFriends());
        if (OnlineServicePF.IsLoggedIn()) OnLoggedIn();
    }

    public void Stop()
    {
        m_LoginNotice.Stop();
        OnlineServicePF.LoggedIn -= OnLoggedIn;
        OnlineServicePF.WelcomeDataReceived -= OnWelcomeData;
        OnlineServicePF.PlayerProfileReceived -= OnProfile;
        OnlineServicePF.InventoryUpdated -= OnInventoryUpdated;
        OnlineServicePF.CatalogUpdated -= OnCatalogUpdated;
        OnlineServicePF.UserXpUpdated -= ui.RefreshGUI;
    }

    private static IEnumerator<Wait?> WatchFriends()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenLooksAtFriends);
            OnlineServicePF.RefreshFriends();
        }
    }

    private void OnLoggedIn()
    {
        if (m_Player.Length > 0 && m_Player != OnlineServicePF.PlayFabId)
        {
            m_LoginNotice.Begin();
            // A friend's call is for the account that was called.
            ui.NotifPanel.Dismiss();
            ui.CustomizationPanel.ForgetOrders();
        }

        m_Player = OnlineServicePF.PlayFabId;
        FirebaseManager.Instance.SetUserID(OnlineServicePF.PlayFabId);
        OnlineServicePF.RefreshFriends();
        // Others have raced too, and the next loading screen tells the player's rank. During the tour, the answer could end it.
        if (Registry.TutorialShown) OnlineServicePF.EndlessLeaderboard.RefreshLeaderboardAroundIfNotFresh();
        // New accounts take some settings from the services.
        ui.SettingsPanel.ShowSettings();
        OnlineServicePF.RefreshGifts();
        if (ui.CheckVersion(OnlineServicePF.RequiredVersion)) ui.Tutorial.CheckTutorialShow();
    }

    private void OnWelcomeData()
    {
        ui.RefreshGUI();
        ui.MainCharacterCustomizationPanel.OnLogin();
        Registry.Save();
    }

    /// <summary>Updates the player's name and gear.</summary>
    private void OnProfile()
    {
        ui.RefreshGUI();
        ui.ProfileMainPanel.ProfilePanel.NotifyUpdate();
        // There the driver may be trying something on.
        if (GarageManager.Instance is { IsInCharacterCustomization: false } garage) garage.SuitUpCharacter();
        foreach (var place in GarageManager.Instance?.UserGarageSlots ?? []) place.Car?.SetLicensePlate(OnlineServicePF.DisplayName);
    }

    private void OnInventoryUpdated()
    {
        DressCars();
        ui.TopPanel.RefreshGui();
        ui.MainCharacterCustomizationPanel.RefreshGui();
        ui.BottomPanel.CarsPanel.UpdatePanel();
        if (Inventory.Instance.OwnedCars.Count < 2) return;
        Registry.IsFunnelUser = false;
        // The car may also come from a purchase whose answer got lost: then this step of the tour is done too.
        ui.Tutorial.LeaveDealer(isBought: true);
    }

    private void OnCatalogUpdated()
    {
        DressCars();
        ui.TopPanel.RefreshGui();
    }

    private void DressCars()
    {
        GarageManager.Instance?.DressCars();
        ui.CustomizationPanel.Refresh();
    }
}
