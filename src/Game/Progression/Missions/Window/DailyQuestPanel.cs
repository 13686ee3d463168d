/*
 * Selects the daily missions for the list and supplies their countdown.
 */
namespace Duneshift.Game.Progression;

/// <summary>The page of daily missions.</summary>
public sealed class DailyQuestPanel : MissionList
{
    public override TimeSpan? TimeLeft => TimeSpan.FromSeconds(MissionManager.Instance.DailiesTimeSecondsUntilReset);

    /// <summary>
    /// Stays true when the time has run out, as the negative rest is also below three hours.
    /// </summary>
    public override bool IsUrgent => TimeLeft < TimeSpan.FromHours(3);

    protected override string Group => MissionGroups.Dailies;

    protected override string Tell(TimeSpan left) => TimeTexts.InSeconds(left);
}
