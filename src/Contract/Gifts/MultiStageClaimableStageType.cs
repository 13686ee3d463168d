namespace Duneshift.Contract;

/// <summary>How a free reward is to be had.</summary>
internal enum MultiStageClaimableStageType
{
    FreeClaim,

    /// <summary>For a video.</summary>
    RewardedClaim,
    WaitUntilNextDay,
}
