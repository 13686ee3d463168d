/*
 * Compares the player's level with the goal on loading, through the base class, and again when the
 * experience changes.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Reach a level.</summary>
public sealed class ReachLevelMission : SimpleStatTrackingMission
{
    public int RequiredLevel => Whole();

    public override int GetStatValue() => OnlineServicePF.MyLevel;

    public override int GetStatRequiredValue() => RequiredLevel;

    public override void OnUserXpUpdated() => CheckWinCondition();
}
