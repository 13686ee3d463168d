using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>How far the player is in the daily rewards; times are epoch seconds.</summary>
public sealed class UserDailyReward : IUserDailyReward
{
    private const int DaySeconds = 86_400;

    public long claimedTime;

    public int claimedIndex;

    public int specialRewardDayTracker;

    public long day0ClaimedTime;

    /// <summary>One reward a day; whoever misses a day starts again.</summary>
    public bool CanClaimNow(out int claimableIndex)
    {
        var passed = OnlineServicePF.ServerTimeSecondsSinceEpoch - claimedTime;
        claimableIndex = passed < 2 * DaySeconds ? claimedIndex + 1 : 0;
        return passed >= DaySeconds;
    }

    public int GetSpecialRewardDayTracker()
    {
        var end = day0ClaimedTime + OnlineServicePF.SpecialDailyRewardResetDays * (long)DaySeconds;
        return end < OnlineServicePF.ServerTimeSecondsSinceEpoch ? 0 : specialRewardDayTracker;
    }
}
