namespace Duneshift.Game.Store;

/// <summary>The reasons for a failed purchase.</summary>
public enum PurchaseFailureReason
{
    UserCancelled,

    /// <summary>There wasn't enough play money.</summary>
    PaymentDeclined,

    /// <summary>The offer is over, or it can be had only once.</summary>
    ProductUnavailable,
}
