namespace Duneshift.Game.Progression;

/// <summary>The state of the player's daily gifts for the screens, based on the services' clock.</summary>
public interface IUserDailyReward
{
    long GetSecondsToClaim();

    /// <param name="claimableIndex">The index of the next gift, even if it can't be claimed yet.</param>
    bool CanClaimNow(out int claimableIndex);

    /// <summary>The last day that was reached in the round of special gifts, counted from 0; -1 before the first.</summary>
    int GetSpecialRewardDayTracker();

    /// <summary>Seconds until that round starts again; negative if it could already.</summary>
    long GetSecondsToSpecialRewardReset();
}
