namespace Duneshift.Contract;

/// <summary>How a purchase is paid.</summary>
internal enum PaymentType
{
    Currency,

    /// <summary>Videos that were watched before.</summary>
    RewardedAd,
}
