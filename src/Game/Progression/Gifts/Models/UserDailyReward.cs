using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>The player's progress in the daily gifts. Times are in epoch seconds.</summary>
public sealed class UserDailyReward : IUserDailyReward
{
    public long claimedTime;

    public int claimedIndex;

    public int specialRewardDayTracker;

    public long day0ClaimedTime;

    private static long Now => OnlineServicePF.ServerTimeSecondsSinceEpoch;

    public long GetSecondsToClaim() => Math.Max(0, claimedTime + TimeSpan.SecondsPerDay - Now);

    /// <summary>One gift a day. The list starts again after its last one, or if the player missed a day.</summary>
    public bool CanClaimNow(out int claimableIndex)
    {
        var isMissed = Now - claimedTime >= 2 * TimeSpan.SecondsPerDay;
        claimableIndex = isMissed ? 0 : (claimedIndex + 1) % Math.Max(1, OnlineServicePF.m_TitleDailyRewards.Count);
        return GetSecondsToClaim() == 0;
    }

    public int GetSpecialRewardDayTracker() => GetSecondsToSpecialRewardReset() > 0 ? specialRewardDayTracker : -1;

    public long GetSecondsToSpecialRewardReset() => day0ClaimedTime + OnlineServicePF.SpecialDailyRewardResetDays * TimeSpan.SecondsPerDay - Now;
}
