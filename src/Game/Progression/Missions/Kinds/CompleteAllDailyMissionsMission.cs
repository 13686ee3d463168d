namespace Duneshift.Game.Progression;

/// <summary>Claim all other missions of a day, on a number of days.</summary>
public sealed class CompleteAllDailyMissionsMission : SimpleEventRunCountTrackingMission
{
    public int NeededCount => Text() == null ? 1 : Whole();

    public override string Description =>
        Describe(NeededCount < 2 ? "Description" : "_NeededCount_Description", Marked(NeededCount));

    public override int GetRequiredEventRunCount() => NeededCount;

    /// <summary>Whether today was already counted. A restarted mission doesn't complete its day a second time.</summary>
    private bool IsTodayCounted => Progress > 0
        && MissionManager.Instance.Find(MissionInterface.GetKey())?.Changed >= MissionManager.Instance.DailiesAcquiredTime;

    public override void OnMissionCompleted(IMission completedMission)
    {
        if (!IsOfTheDay(completedMission) || MissionManager.Instance.GetMissions().Exists(other => IsOfTheDay(other) && !other.IsCompleted)) return;
        // It may also have been the day before that was counted today, with the last of its rewards. Only the services know.
        if (IsTodayCounted) MissionManager.Instance.Reload();
        else IncrementProgress();
    }

    /// <summary>The day before may have left missions that wait for their claim.</summary>
    private static bool IsOfTheDay(IMission mission) => mission is Mission { MissionGroup: MissionGroups.Dailies } daily
        && daily.Acquired == MissionManager.Instance.DailiesAcquiredTime && daily.LevelType != typeof(CompleteAllDailyMissionsMission);
}
