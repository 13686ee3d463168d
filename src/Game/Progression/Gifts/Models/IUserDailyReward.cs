namespace Duneshift.Game.Progression;

/// <summary>What the screens ask about the player's daily gifts, all by the services' time.</summary>
public interface IUserDailyReward
{
    long GetSecondsToClaim();

    /// <param name="claimableIndex">The gift that comes next, due or not.</param>
    bool CanClaimNow(out int claimableIndex);

    /// <summary>The day of the round of special gifts that was reached last, counted from 0; -1 before the first.</summary>
    int GetSpecialRewardDayTracker();

    /// <summary>When that round begins anew; less than 0 once it could.</summary>
    long GetSecondsToSpecialRewardReset();
}
