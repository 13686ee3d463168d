namespace Duneshift.Contract;

/// <summary>How a free reward can be claimed.</summary>
internal enum MultiStageClaimableStageType
{
    FreeClaim,

    /// <summary>For a video.</summary>
    RewardedClaim,
    WaitUntilNextDay,
}
