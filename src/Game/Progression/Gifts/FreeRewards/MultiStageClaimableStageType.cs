namespace Duneshift.Game.Progression;

/// <summary>How a free reward is to be had.</summary>
public enum MultiStageClaimableStageType
{
    FreeClaim,

    /// <summary>For a video.</summary>
    RewardedClaim,
    WaitUntilNextDay,
}
