namespace Duneshift.Game.Progression;

/// <summary>Names one mission.</summary>
/// <param name="Id">Within its group.</param>
public readonly record struct MissionKey(int Id, string MissionGroup)
{
    public const string Dailies = "DAILY_MISSIONS";

    public const string Weeklies = "WEEKLY_MISSIONS";

    public const string Achievements = "ACHIEVEMENTS";
}
