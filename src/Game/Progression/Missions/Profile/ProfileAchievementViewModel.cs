namespace Duneshift.Game.Progression;

/// <summary>An achievement on a player's profile.</summary>
/// <param name="MissionType">The name of its kind.</param>
/// <param name="IconId">The name of its picture.</param>
/// <param name="Level">How many of its levels the player has reached.</param>
public sealed record ProfileAchievementViewModel(string MissionType, string IconId, int Level)
{
    public string GetTitle() => Mission.GetTitleFromMissionType(MissionType);
}
