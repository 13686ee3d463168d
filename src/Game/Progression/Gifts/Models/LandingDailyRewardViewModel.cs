using Duneshift.Game.Backend;
using State = Duneshift.Game.Progression.LandingDailyRewardState;

namespace Duneshift.Game.Progression;

/// <summary>The gifts for new players, for the screens.</summary>
public sealed class LandingDailyRewardViewModel
{
    /// <summary>The total of each day's rewards, as it would be paid now.</summary>
    internal List<ProcessedTitleDailyReward> Rewards { get; init; } = [];

    /// <summary>The rewards of each day. Of alternatives, the best one is shown.</summary>
    public List<List<TitleDailyRewardView>> RewardsOldSystem { get; init; } = [];

    /// <summary>True for players who already claim the normal daily gifts.</summary>
    public bool ForceFinished { get; init; }

    public int ClaimableIndex { get; init; }

    /// <summary>When the last one was claimed, in epoch seconds.</summary>
    public long ClaimedTime { get; init; }

    public int GetClaimCountDownSeconds =>
        (int)Math.Clamp(ClaimedTime + TimeSpan.SecondsPerDay - OnlineServicePF.ServerTimeSecondsSinceEpoch, 0, int.MaxValue);

    public State State => ForceFinished || ClaimableIndex >= RewardsOldSystem.Count
        ? GetClaimCountDownSeconds > 0 ? State.FinishedAndNotClaimable : State.FinishedAndClaimable
        : GetClaimCountDownSeconds > 0 ? State.NotClaimable : State.Claimable;
}
