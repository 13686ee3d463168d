namespace Duneshift.Game.Progression;

/// <summary>Where the gifts of the first days leave the player: the daily ones take over a day after the last of them.</summary>
public enum LandingDailyRewardState
{
    NotClaimable,
    Claimable,
    FinishedAndClaimable,
    FinishedAndNotClaimable,
}
