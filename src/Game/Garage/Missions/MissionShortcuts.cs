using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Menus;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;

namespace Duneshift.Game.Garage;

/// <summary>
/// Leads the player from a mission to where it can be completed. It presses the same buttons as the player would, one by one, so
/// that the player learns the way. If the player goes elsewhere meanwhile, it stops.
/// </summary>
internal sealed class MissionShortcuts(IngarageUI ui)
{
    private const float SecondsBetween = 0.5f;

    private Routine? m_GoToMissionSequence;

    /// <summary>Whether there is a way or at least a tip.</summary>
    public bool Knows(MissionGoToInfo goal) => FindWay(goal) != null;

    /// <summary>Whether the mission can be completed nearly everywhere, so that there is something to read but nowhere to go.</summary>
    public bool HasOnlyTip(MissionGoToInfo goal) => TipFor(goal.MissionType) != null;

    public void Go(MissionGoToInfo goal)
    {
        m_GoToMissionSequence?.Stop();
        FindWay(goal)?.Invoke();
    }

    private Action? FindWay(MissionGoToInfo goal) => goal.MissionType switch
    {
        nameof(PlayRaceMission) or nameof(ReachLevelMission) => () => Walk(GoToRace(goal.RequiredGameMode switch
        {
            MissionManager.GameMode.Challenge => GameMode.Challenge,
            MissionManager.GameMode.Single => GameMode.Single,
            // Duels are raced on the room's roads, and not open to newcomers.
            null when goal.RequiredMap != null || GameModePanel.IsLocked(GameMode.MultiRandom) => GameMode.Single,
            _ => GameMode.MultiRandom,
        }, goal.RequiredMap)),
        nameof(WinRaceMission) or nameof(WinComboMission) or nameof(WinNoCrashMission) or nameof(TotalWinMission) or nameof(TotalWinNoCrashMission) =>
            () => Walk(GoToRace(GameMode.MultiRandom)),
        nameof(ReachScoreMission) or nameof(ReachTotalScoreEndlessMission) or nameof(CompleteFirstDriveMission) => () => Walk(GoToRace(GameMode.Single)),
        nameof(CompleteChallengeMission) or nameof(ReachChallengeLevelMission) => () => Walk(GoToRace(GameMode.Challenge)),
        nameof(SpendAllFuelMission) => ui.OnNextPressed,
        nameof(OwnCarMission) or nameof(TestDriveMission) or nameof(TotalTestDrivesMission) => () => ui.OnCarsPressed(),
        nameof(ChangeSteeringModeMission) or nameof(TotalWinsWithManualGearMission) => () => Walk(GoToControls()),
        nameof(AddFriendMission) or nameof(TotalFriendsMission) or nameof(RaceWithFriendMission) or nameof(TotalRaceWithFriendMission)
            or nameof(TotalSentGiftsMission) => ui.UserPanel.SocialButton.Click,
        nameof(UpgradeVehicleMission) => () => ShowPage("ID_Daily11", ui.CustomizationPanel.OnUpgradeTabPressed),
        nameof(TotalUpgradeCountMission) => () => ShowPage("ID_Achievement16", ui.CustomizationPanel.OnUpgradeTabPressed),
        nameof(SkinVehicleMission) or nameof(TotalSkinCountMission) => () => ShowPage("ID_Achievement15", ui.CustomizationPanel.OnSkinTabPressed),
        nameof(PaintVehicleMission) or nameof(TotalPaintCountMission) => () => ShowPage("ID_Achievement14", ui.CustomizationPanel.OnPaintTabPressed),
        _ => TipFor(goal.MissionType) is { } tip ? () => Say(tip) : null,
    };

    /// <summary>The tip for missions that can be completed nearly everywhere.</summary>
    private static string? TipFor(string kind) => kind switch
    {
        nameof(UseNitroMission) or nameof(UseHornMission) or nameof(TakeoverMission) or nameof(TakeoverComboMission) or nameof(TotalOvertakesMission)
            or nameof(MaintainSpeedForDurationMission) or nameof(MaximumSpeedMission) => "ID_AchievementGeneral",
        nameof(CompleteAllDailyMissionsMission) => "ID_Daily13",
        nameof(SpendCurrencyMission) or nameof(TotalCurrencySpentMission) => "ID_Achievement12",
        nameof(DriveInOpposingLaneDurationMission) => "ID_Daily22",
        nameof(TotalDriveInOpposingLaneDurationMission) => "ID_Achievement11",
        nameof(UseEmojiMission) => "ID_Daily05",
        nameof(RewardedAdWatchMission) => "ID_Daily23",
        nameof(TotalRewardedAdWatchMission) => "ID_Achievement24",
        _ => null,
    };

    /// <summary>The car's panel is in the same room, behind the missions.</summary>
    private void ShowPage(string tip, Action open)
    {
        ui.MissionPanel.ClosePanel();
        open();
        Say(tip);
    }

    private void Say(string tip)
    {
        // The road to learn on has no oncoming lanes.
        var road = MapRepository.Instance.MapList.Find(map => map.LaneDirections.Contains(-1));
        ui.ShowMessage(Localization.Localize("ID_Title"), Localization.Localize(tip).Fill(
            Utility.LocalizeSpeed(OpposingLane.LeastSpeed), road?.GetRoadName(), road?.RequiredLevel));
    }

    private void Walk(IEnumerator<Wait?> way) => m_GoToMissionSequence = ui.StartRoutine(way);

    private IEnumerator<Wait?> GoToRace(GameMode mode, string? map = null)
    {
        ui.OnNextPressed();
        yield return Wait.Seconds(SecondsBetween);
        if (ui.GarageScreen != GarageScreen.ModeSelection) yield break;
        ui.GameModePanel.OnModePressed((int)mode);
        yield return Wait.Seconds(SecondsBetween);
        if (ui.GarageScreen != GarageScreen.ModeSelection || ui.GameModePanel.GameMode != mode) yield break;
        ui.OnNextPressed();
        yield return Wait.Seconds(SecondsBetween);
        if (map != null && ui.GarageScreen == GarageScreen.MapSelection) ui.MapSelectPanel.SetMapItem(map);
    }

    private IEnumerator<Wait?> GoToControls()
    {
        ui.TopPanel.OnSettingsPressed();
        yield return Wait.Seconds(SecondsBetween);
        if (ui.SettingsPanel.IsOpen) ui.SettingsPanel.OnTabClick(1);
    }
}
