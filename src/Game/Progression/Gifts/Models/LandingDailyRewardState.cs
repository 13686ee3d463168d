namespace Duneshift.Game.Progression;

/// <summary>The state of the gifts for new players. A day after the last of them, the normal daily gifts begin.</summary>
public enum LandingDailyRewardState
{
    NotClaimable,
    Claimable,
    FinishedAndClaimable,
    FinishedAndNotClaimable,
}
