namespace Duneshift.Game.Progression;

/// <summary>An achievement as it stands on a player's profile.</summary>
/// <param name="MissionType">The name of its kind.</param>
/// <param name="IconId">The name of its picture.</param>
/// <param name="Level">How many of its levels that player has reached.</param>
public sealed record ProfileAchievementViewModel(string MissionType, string IconId, int Level)
{
    /// <summary>Those of the player at this device.</summary>
    public static IEnumerable<ProfileAchievementViewModel> Own => MissionManager.Instance.GetMissions()
        // What somebody has spent is nobody else's business.
        .Where(mission => mission.MissionGroup == MissionKey.Achievements && mission.LevelType != typeof(TotalCurrencySpentMission))
        .Select(mission => new ProfileAchievementViewModel(mission.MissionType, mission.IconId, mission.Level));

    public string GetTitle() => Mission.GetTitleFromMissionType(MissionType);
}
