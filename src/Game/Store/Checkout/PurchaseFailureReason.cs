namespace Duneshift.Game.Store;

/// <summary>Why nothing was bought.</summary>
public enum PurchaseFailureReason
{
    UserCancelled,

    /// <summary>The play money didn't cover it.</summary>
    PaymentDeclined,

    /// <summary>The offer is over, or it can be had only once.</summary>
    ProductUnavailable,
}
