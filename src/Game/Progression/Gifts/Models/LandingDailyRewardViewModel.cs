using Duneshift.Game.Backend;
using State = Duneshift.Game.Progression.LandingDailyRewardState;

namespace Duneshift.Game.Progression;

/// <summary>The gifts of the first days as the screens see them.</summary>
public sealed class LandingDailyRewardViewModel
{
    /// <summary>What each day shows; a day with alternatives always shows the best.</summary>
    public List<List<TitleDailyRewardView>> RewardsOldSystem { get; init; } = [];

    /// <summary>Whoever takes daily gifts already is no newcomer.</summary>
    public bool ForceFinished { get; init; }

    public int ClaimableIndex { get; init; }

    /// <summary>When the last one was taken, in epoch seconds.</summary>
    public long ClaimedTime { get; init; }

    public int GetClaimCountDownSeconds =>
        (int)Math.Clamp(ClaimedTime + TimeSpan.SecondsPerDay - OnlineServicePF.ServerTimeSecondsSinceEpoch, 0, int.MaxValue);

    public State State => ForceFinished || ClaimableIndex >= RewardsOldSystem.Count
        ? GetClaimCountDownSeconds > 0 ? State.FinishedAndNotClaimable : State.FinishedAndClaimable
        : GetClaimCountDownSeconds > 0 ? State.NotClaimable : State.Claimable;
}
