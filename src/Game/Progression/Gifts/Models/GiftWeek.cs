using Duneshift.Game.Backend;
using State = Duneshift.Game.Progression.LandingDailyRewardState;

namespace Duneshift.Game.Progression;

/// <summary>The daily gifts that are shown together: those for new players, or those of the present week.</summary>
/// <param name="IsFirst">Whether they are those for new players.</param>
/// <param name="Days">The rewards of each day.</param>
/// <param name="Taken">How many were claimed.</param>
/// <param name="SecondsToNext">Seconds until the next one can be claimed; 0 if it can be now.</param>
public sealed record GiftWeek(bool IsFirst, List<List<TitleDailyRewardView>> Days, int Taken, long SecondsToNext)
{
    public bool IsDue => SecondsToNext == 0 && Taken < Days.Count;

    /// <summary>Whether its page has anything to claim, including the small extra rewards.</summary>
    public bool HasNews => IsDue || OnlineServicePF.FreeRewardsModel.HasFree;

    public static GiftWeek Now()
    {
        var landing = OnlineServicePF.GetLandingDailyRewardViewModel();
        return landing.State == State.FinishedAndClaimable
            ? new GiftWeek(
                false, OnlineServicePF.GetDailyRewardsViewForUI(), OnlineServicePF.GetDailyRewardsLastClaimedIndexForUI() + 1,
                OnlineServicePF.UserDailyRewards.GetSecondsToClaim())
            : new GiftWeek(true, landing.RewardsOldSystem, landing.ClaimableIndex, landing.GetClaimCountDownSeconds);
    }
}
