using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>The ways from screen to screen, and what each of them shows of the bars.</summary>
public sealed partial class IngarageUI
{
    private const float SecondsToSeeHome = 0.5f;

    /// <summary>On the real clock. Until then, a step back is meant for what was in front of the first screen.</summary>
    private double m_HomeSeenFrom;

    /// <summary>Delays the modes, so that the player sees the car change back.</summary>
    public bool GameModeSelectionDelay { get; set; }

    /// <summary>The race that is being loaded; the player can't go back any more.</summary>
    public SceneLoad? LoadLevelOp { get; set; }

    /// <summary>Whether an opponent was found or the race is being loaded, so that the player can't leave.</summary>
    public bool IsRaceSettled => LoadLevelOp != null || LoadingPanel.OpponentFind;

    public void ChangeScreen(GarageScreen screen, ScreenTransition screenTransition, Action? enterCallback = null) =>
        Screens.ChangeScreen(screen, screenTransition, enterCallback);

    /// <summary>Closes a window over the present screen, like its own buttons.</summary>
    public void CloseModal(GarageScreen screen) => Screens.CloseModal(screen);

    /// <summary>Closes all windows that would stay in front of what opens next.</summary>
    internal void CloseWindows()
    {
        // It would stay in front of the race to which a friend's link leads.
        PracticeShop.Instance.Window?.Leave();
        foreach (var window in Object.GetAllBelow<Popup>()) window.UpdatePanel(false);
    }

    public void OnBackPressed()
    {
        if (!IsRaceSettled) Screens.GoBack();
        SoundManager.Instance.PlayButtonClick();
    }

    /// <summary>Opens the player's own profile.</summary>
    public void OpenProfile() => OpenProfile(OnlineServicePF.PlayFabId, isMe: true);

    public void OpenOtherProfile(string playerId) => OpenProfile(playerId, isMe: false);

    /// <summary>Tells the player where to use a pack that was just bought.</summary>
    /// <param name="openIndex">The page of the profile with the pack's contents.</param>
    public void OpenSelectedProfile(ProfileTabType openIndex) => m_ShopPopup.SetInfo(openIndex);

    /// <summary>Opens the screen for the driver's gear.</summary>
    public void OpenGear()
    {
        ChangeScreen(GarageScreen.Customization, ScreenTransition.Push);
        SoundManager.Instance.PlayButtonClick();
    }

    public void OnNextPressed() => m_NextStep.Take();

    /// <summary>Opens the car dealer.</summary>
    /// <param name="plus">Whether it was opened from the empty card behind the player's cars.</param>
    public void OnCarsPressed(bool plus = false)
    {
        if (IsShopAt(ShopTabType.Cars)) return;
        ChangeShopScreen(ShopType.Cars, ShopTabType.Cars);
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendTappedEvent("cars", plus ? "plus" : "cars");
    }

    /// <summary>Opens a page of the shop.</summary>
    public void ChangeShopScreen(ShopType shopType, ShopTabType shopTabType)
    {
        if (shopType == ShopType.Cars) Tutorial.OnButtonPressed();
        ChangeScreen(GarageScreen.Shop, ScreenTransition.Push, () => ShopMainPanel.SetShopType(shopType, shopTabType));
    }

    /// <summary>Whether that page of the shop is open or about to open.</summary>
    internal bool IsShopAt(ShopTabType page) =>
        GarageScreen == GarageScreen.Shop && Screens.Top is not { Transition: ScreenTransition.Modal } && ShopMainPanel.Page == page;

    /// <summary>Shows the bars for a screen.</summary>
    public void ShowPanels(GarageScreen screen)
    {
        var isCarShown = screen is GarageScreen.Main or GarageScreen.Shop;
        var isListed = screen is GarageScreen.Leaderboard or GarageScreen.Social;
        m_BarScrims.Shown = UserPanel.Shown = BottomPanel.Shown = screen is not (GarageScreen.CarInterior or GarageScreen.Customization);
        TopPanel.Shown = UserPanel.Shown && screen != GarageScreen.Loading;
        UserPanel.LeaderboardButton.Shown = UserPanel.SocialButton.Shown = !isListed;
        // On the way to a race it stays until the next panel covers it.
        if (isCarShown || isListed || !UserPanel.Shown) CustomizationPanel.Shown = isCarShown;
    }

    /// <summary>Updates everything that shows what the player has.</summary>
    public void RefreshGUI()
    {
        TopPanel.RefreshGui();
        UserPanel.RefreshGui();
    }

    private void OpenProfile(string playerId, bool isMe)
    {
        TellHindrance();
        ChangeScreen(GarageScreen.Profile, ScreenTransition.Modal, () => ProfileMainPanel.SetPlayerId(playerId, isMe));
    }

    private void PutOffLeaving() => m_HomeSeenFrom = Clock.Real + SecondsToSeeHome;

    private bool CloseMissions()
    {
        if (MissionPanel.Closed) return false;
        MissionPanel.OnClosePressed();
        return true;
    }

    private void GoBack()
    {
        if (NotifPanel.Refuse()) return;
        if (LevelUpPanel.Shown && !ApprovePanel.IsOpen)
        {
            // There is no other way out.
            LevelUpPanel.OnClaimClicked();
            return;
        }

        // A press during an entrance only ends it.
        if (IsRaceSettled || CarEntrance.Shown) return;
        SoundManager.Instance.PlayButtonClick();
        if (!ApprovePanel.IsOpen && Popup.CloseFront() || Screens.GoBack() || CloseMissions()) return;
        // Who presses twice to get home doesn't mean to leave the game.
        if (CustomizationPanel.ResetLooks()) PutOffLeaving();
        if (Clock.Real < m_HomeSeenFrom) return;
        ShowMessage(
            Localization.Localize("ID_Quit"), Localization.Localize("ID_AreYouSureQuitDuneshift"),
            isYes =>
            {
                if (isYes) GameHost.RequestQuit();
            }, question: true);
    }
}
