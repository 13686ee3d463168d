using Duneshift.Game.Backend;
using State = Duneshift.Game.Progression.LandingDailyRewardState;

namespace Duneshift.Game.Progression;

/// <summary>The gifts that the player sees side by side: those of the first days, or the present week's.</summary>
/// <param name="IsFirst">Whether they are a newcomer's.</param>
/// <param name="Days">What each day shows.</param>
/// <param name="Taken">How many are taken.</param>
/// <param name="SecondsToNext">0 when the next one can be taken.</param>
public sealed record GiftWeek(bool IsFirst, List<List<TitleDailyRewardView>> Days, int Taken, long SecondsToNext)
{
    public bool IsDue => SecondsToNext == 0 && Taken < Days.Count;

    /// <summary>Whether its page has anything to take, be it only what sweetens the wait.</summary>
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
