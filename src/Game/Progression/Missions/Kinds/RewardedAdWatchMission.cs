/*
 * Each event adds one to the stored count; the number that the event carries is not used.
 */
namespace Duneshift.Game.Progression;

/// <summary>Watch adverts for a reward.</summary>
public sealed class RewardedAdWatchMission : SimpleEventRunCountTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetRequiredEventRunCount() => NeededAmount;

    public override void OnRewardedAdWatch(int newRewardedAdCount) => IncrementProgress();
}
