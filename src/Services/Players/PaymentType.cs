namespace Duneshift.Services.Players;

/// <summary>How a purchase is paid; clients send the number.</summary>
internal enum PaymentType
{
    Currency,

    /// <summary>Adverts that were watched before.</summary>
    RewardedAd,
}
