namespace Duneshift.Contract;

/// <summary>When the daily and weekly missions began, in epoch seconds.</summary>
internal sealed record MissionTimes(long DAILY_MISSIONS_ACQUIRED_TIME, long WEEKLY_MISSIONS_ACQUIRED_TIME);
