namespace Duneshift.Contract;

/// <summary>When the day's and the week's missions were handed out, in epoch seconds.</summary>
internal sealed record MissionTimes(long DAILY_MISSIONS_ACQUIRED_TIME, long WEEKLY_MISSIONS_ACQUIRED_TIME);
