namespace Duneshift.Game.Store;

/// <summary>A shop's proof of a payment.</summary>
public sealed class PurchaseReceipt
{
    public string? Store;

    public string? TransactionID;

    /// <summary>A <see cref="Store.Payload"/> as text.</summary>
    public string? Payload;
}
