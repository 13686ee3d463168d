/*
 * Selects the achievements for the list and sorts claimable ones first, then unfinished and
 * finally completed ones; the key's id settles the order within each of these.
 */
namespace Duneshift.Game.Progression;

/// <summary>The page of achievements.</summary>
public sealed class AchievementPanel : MissionList
{
    protected override string Group => MissionGroups.Achievements;

    protected override IEnumerable<IMission> Order(IEnumerable<IMission> missions) => missions
        .OrderBy(mission => mission switch
        {
            { CanCompleteLevel: true } => 0,
            { IsCompleted: false } => 1,
            _ => 2,
        })
        .ThenBy(mission => mission.GetKey().Id);
}
