namespace Duneshift.Game.Progression;

/// <summary>What the screens ask about the player's daily rewards.</summary>
public interface IUserDailyReward
{
    bool CanClaimNow(out int claimableIndex);

    int GetSpecialRewardDayTracker();
}
