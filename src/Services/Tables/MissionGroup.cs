namespace Duneshift.Services.Tables;

/// <summary>Missions that are handed out together.</summary>
/// <param name="Seconds">After which the next set takes its turn.</param>
internal sealed record MissionGroup(string Name, long Seconds, MissionRow[][] Sets)
{
    public MissionRow[] SetOf(int turn) => Sets[turn % Sets.Length];
}
