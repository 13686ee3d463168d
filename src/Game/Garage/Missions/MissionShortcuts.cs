using Duneshift.Engine.Scenes;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Garage;

/// <summary>
/// Leads the player from a mission to where it can be done. It presses the same buttons as the player would, one by one, so that
/// the way is learned on it; whoever goes elsewhere meanwhile is left in peace.
/// </summary>
internal sealed class MissionShortcuts(IngarageUI ui)
{
    private const float SecondsBetween = 0.5f;

    private Routine? m_GoToMissionSequence;

    /// <summary>Whether there is a way, or at least a word that helps.</summary>
    public bool Knows(MissionGoToInfo goal) => FindWay(goal) != null;

    public void Go(MissionGoToInfo goal)
    {
        m_GoToMissionSequence?.Stop();
        FindWay(goal)?.Invoke();
    }

    private Action? FindWay(MissionGoToInfo goal) => goal.MissionType switch
    {
        "PlayRaceMission" or "ReachLevelMission" => () => Walk(GoToRace(goal.RequiredGameMode switch
        {
            MissionManager.GameMode.Challenge => GameMode.Challenge,
            MissionManager.GameMode.Single => GameMode.Single,
            _ => GameMode.MultiRandom,
        }, goal.RequiredMap)),
        "WinRaceMission" or "WinComboMission" or "WinNoCrashMission" or "TotalWinMission" or "TotalWinNoCrashMission" =>
            () => Walk(GoToRace(GameMode.MultiRandom)),
        "ReachScoreMission" or "ReachTotalScoreEndlessMission" or "CompleteFirstDriveMission" => () => Walk(GoToRace(GameMode.Single)),
        "CompleteChallengeMission" or "ReachChallengeLevelMission" => () => Walk(GoToRace(GameMode.Challenge)),
        "SpendAllFuelMission" => ui.OnNextPressed,
        "OwnCarMission" or "TestDriveMission" or "TotalTestDrivesMission" => ui.OnCarsPressed,
        "ChangeSteeringModeMission" or "TotalWinsWithManualGearMission" => () => Walk(GoToControls()),
        _ => TipFor(goal.MissionType) is { } tip ? () => Say(tip) : null,
    };

    /// <summary>What can be done nearly everywhere needs a word more than a way.</summary>
    private static string? TipFor(string kind) => kind switch
    {
        "UseNitroMission" or "UseHornMission" or "TakeoverMission" or "TakeoverComboMission" or "TotalOvertakesMission"
            or "MaintainSpeedForDurationMission" or "MaximumSpeedMission" => "ID_AchievementGeneral",
        "CompleteAllDailyMissionsMission" => "ID_Daily13",
        "SpendCurrencyMission" or "TotalCurrencySpentMission" => "ID_Achievement12",
        "DriveInOpposingLaneDurationMission" => "ID_Daily22",
        "TotalDriveInOpposingLaneDurationMission" => "ID_Achievement11",
        "UseEmojiMission" => "ID_Daily05",
        "RewardedAdWatchMission" => "ID_Daily23",
        "TotalRewardedAdWatchMission" => "ID_Achievement24",
        _ => null,
    };

    private void Say(string tip) => ui.ShowMessage(Localization.Localize("ID_Title"), Localization.Localize(tip));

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
        if (map == null) yield break;
        yield return Wait.Seconds(SecondsBetween);
        if (ui.GarageScreen == GarageScreen.MapSelection) ui.MapSelectPanel.SetMapItem(map);
    }

    private IEnumerator<Wait?> GoToControls()
    {
        ui.TopPanel.OnSettingsPressed();
        yield return Wait.Seconds(SecondsBetween);
        if (ui.SettingsPanel.IsOpen) ui.SettingsPanel.OnTabClick(1);
    }
}
