namespace Duneshift.Game.Progression;

/// <summary>The page of weekly missions.</summary>
public sealed class WeeklyQuestPanel : MissionList
{
    public override TimeSpan? TimeLeft => TimeSpan.FromSeconds(MissionManager.Instance.WeekliesTimeSecondsUntilReset);

    public override bool IsUrgent => TimeLeft < TimeSpan.FromDays(1);

    protected override string Group => MissionGroups.Weeklies;

    protected override string Tell(TimeSpan left) => TimeTexts.InMinutes(left);
}
