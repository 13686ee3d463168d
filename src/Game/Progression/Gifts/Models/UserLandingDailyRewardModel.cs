namespace Duneshift.Game.Progression;

/// <summary>How far a new player is in the gifts of the first days.</summary>
public sealed class UserLandingDailyRewardModel
{
    /// <summary>Where that leaves the player: the daily gifts take over a day after the last of these.</summary>
    public enum LandingDailyRewardState
    {
        NotClaimable,
        Claimable,
        FinishedAndClaimable,
        FinishedAndNotClaimable,
    }

    /// <summary>In epoch seconds.</summary>
    public long claimedTime;

    public int claimedIndex = -1;
}
