namespace Duneshift.Contract;

/// <summary>The names of the missions' groups, in requests and in stored records.</summary>
internal static class MissionGroups
{
    public const string Dailies = "DAILY_MISSIONS";

    public const string Weeklies = "WEEKLY_MISSIONS";

    public const string Achievements = "ACHIEVEMENTS";
}
