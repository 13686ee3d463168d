/*
 * Compares the current number of friends with the goal on loading, through the base class, and
 * again when one is added.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Have friends.</summary>
public sealed class TotalFriendsMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.FriendCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnFriendAdded() => CheckWinCondition();
}
