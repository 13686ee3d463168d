using Duneshift.Engine.Interface;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Progression;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Opens the panels of each screen when it is entered, and closes them when it is left.</summary>
internal sealed class ScreenPanels(IngarageUI ui) : IScreenActions
{
    /// <summary>At the dealer's, over a profile and while the driver dresses, the music stays in the background.</summary>
    private const float QuietMusic = 0.2f;

    private readonly ScreenMoves m_Moves = new(ui);

    public void EnterGarageScreen(GarageScreen garageScreen, Action? enterCallback)
    {
        enterCallback?.Invoke();
        ui.GiftReveal.Leave();
        if (ui.GarageScreen == garageScreen) ui.ShowPanels(garageScreen);
        var previous = ui.Screens.Previous;
        switch (garageScreen)
        {
            case GarageScreen.Main:
                ui.MainFloating.Shown = ui.MissionPanel.Shown = true;
                m_Moves.OpenMain(previous);
                break;
            case GarageScreen.Shop:
                m_Moves.OpenShop();
                break;
            case GarageScreen.ModeSelection:
                ui.GameModePanel.ReadAhead();
                m_Moves.OpenModeSelection(previous);
                Analytics.Instance.SendFunnelEvent(FunnelEvent.gamemode_open);
                break;
            case GarageScreen.MapSelection:
                ui.MapSelectPanel.ReadAhead();
                m_Moves.OpenSelection(previous, ui.MapSelectPanel, ui.MapSelectPanel.UpdatePanel);
                Analytics.Instance.SendFunnelEvent(FunnelEvent.map_open);
                break;
            case GarageScreen.BetModeSelection:
                m_Moves.OpenSelection(previous, ui.MultiBetPanel, ui.MultiBetPanel.UpdatePanel);
                break;
            case GarageScreen.ChallengeMode:
                ui.ChallengeModePanel.ReadAhead();
                m_Moves.OpenSelection(previous, ui.ChallengeModePanel, ui.ChallengeModePanel.UpdatePanel);
                Analytics.Instance.SendFunnelEvent(FunnelEvent.challenge_open);
                break;
            case GarageScreen.Leaderboard:
                ui.UserPanel.LeaderboardButton.LeaderboardExclamation.Beat(false);
                m_Moves.OpenLists(() => ui.LeaderboardPanel.UpdatePanel(true));
                break;
            case GarageScreen.Social:
                m_Moves.OpenLists(() => ui.SocialPanel.UpdatePanel(true));
                break;
            case GarageScreen.Loading:
                m_Moves.OpenLoading();
                break;
            case GarageScreen.CarInterior:
                m_Moves.AnimateBackButton(true);
                ui.CarInteriorPanel.OpenPanel();
                ui.ResetUIs();
                break;
            case GarageScreen.Customization:
                ui.ProfileMainPanel.UpdatePanel(false);
                m_Moves.AnimateBackButton(true);
                ui.MainCharacterCustomizationPanel.OpenPanel(CustomizationType.Helmet);
                break;
            case GarageScreen.Settings:
                ui.SettingsPanel.Open();
                break;
            case GarageScreen.Profile:
                ui.ProfileMainPanel.UpdatePanel(true);
                break;
            case GarageScreen.ConnectAccount:
                ui.ConnectAccountPanel.UpdatePanel(true);
                break;
            case GarageScreen.Conflict:
                ui.ConflictAccountPanel.UpdatePanel(true);
                break;
            case GarageScreen.Nickname:
                ui.NicknamePanel.UpdatePanel(true);
                break;
            case GarageScreen.GiftCash when GiftWeek.Now().IsDue:
                ui.GiftPanel.OpenPanel(isLoginOpen: true, GiftTabType.Daily);
                break;
            case GarageScreen.GiftCash:
                ui.GiftPanel.OpenPanel(isLoginOpen: false, GiftTabType.FreeCash);
                break;
            case GarageScreen.GiftDiamond:
                ui.GiftPanel.OpenPanel(isLoginOpen: false, GiftTabType.FreeDiamond);
                break;
        }

        TuneMusic();
    }

    public void ExitGarageScreen(GarageScreen garageScreen)
    {
        m_Moves.Stop();
        switch (garageScreen)
        {
            case GarageScreen.Main:
                m_Moves.LeaveMain();
                ui.MissionPanel.ClosePanel();
                ui.MainFloating.Shown = ui.MissionPanel.Shown = false;
                break;
            case GarageScreen.Shop:
                ui.ShopMainPanel.ClosePanel();
                break;
            case GarageScreen.ModeSelection:
                m_Moves.CloseCarousel(ui.GameModePanel, ui.GameModePanel.UpdatePanel);
                break;
            case GarageScreen.MapSelection:
                m_Moves.CloseCarousel(ui.MapSelectPanel, ui.MapSelectPanel.UpdatePanel);
                break;
            case GarageScreen.BetModeSelection:
                m_Moves.CloseCarousel(ui.MultiBetPanel, ui.MultiBetPanel.UpdatePanel);
                break;
            case GarageScreen.ChallengeMode:
                m_Moves.CloseCarousel(ui.ChallengeModePanel, ui.ChallengeModePanel.UpdatePanel);
                break;
            case GarageScreen.Leaderboard:
                ui.LeaderboardPanel.UpdatePanel(false);
                break;
            case GarageScreen.Social:
                ui.SocialPanel.UpdatePanel(false);
                break;
            case GarageScreen.Loading:
                ui.SinglePlayerLoadingPanel.HidePanel();
                ui.LoadingPanel.HidePanel();
                ui.RaceLaunch.CloseLoading();
                break;
            case GarageScreen.CarInterior:
                ui.CarInteriorPanel.ClosePanel();
                break;
            case GarageScreen.Customization:
                ui.MainCharacterCustomizationPanel.ClosePanel();
                // On the way back to where the player came from.
                if (ui.Screens.Top is { Screen: GarageScreen.Profile }) ui.OpenProfile();
                break;
        }

        // It told of the car in the room, or of the road for the next challenge.
        ui.DownloadingPanel.HidePanel();
        // This only happens when a message leads elsewhere.
        ui.CloseWindows();
        ui.LevelUpPanel.Leave();
    }

    public void CloseModalPanel(GarageScreen screen)
    {
        switch (screen)
        {
            case GarageScreen.Approve: ui.ApprovePanel.ClosePanel(); break;
            case GarageScreen.Settings: ui.SettingsPanel.Close(); break;
            case GarageScreen.Profile: ui.ProfileMainPanel.UpdatePanel(false); break;
            case GarageScreen.GiftCash or GarageScreen.GiftDiamond: ui.GiftPanel.Hide(); break;
            case GarageScreen.FuelWarning: ui.GasWarningPanel.UpdatePanel(false); break;
            case GarageScreen.ConnectAccount: ui.ConnectAccountPanel.UpdatePanel(false); break;
            case GarageScreen.Conflict: ui.ConflictAccountPanel.UpdatePanel(false); break;
            case GarageScreen.Nickname: ui.NicknamePanel.UpdatePanel(false); break;
        }

        TuneMusic();
    }

    private void TuneMusic()
    {
        var isQuiet = ui.GarageScreen is GarageScreen.Shop or GarageScreen.Customization || ui.ProfileMainPanel.Shown;
        ui.Music.Volume = isQuiet ? QuietMusic : 1;
    }
}
