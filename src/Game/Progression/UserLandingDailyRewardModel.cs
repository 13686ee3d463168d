namespace Duneshift.Game.Progression;

/// <summary>How far a new player is in the rewards of the first days.</summary>
public sealed class UserLandingDailyRewardModel
{
    /// <summary>In epoch seconds.</summary>
    public long claimedTime;

    public int claimedIndex = -1;
}
