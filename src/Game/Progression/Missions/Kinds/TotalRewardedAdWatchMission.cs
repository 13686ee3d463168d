using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Watch adverts for a reward, all of the career together.</summary>
public sealed class TotalRewardedAdWatchMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.RewardedAdCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnRewardedAdWatch(int newRewardedAdCount) => CheckWinCondition();
}
