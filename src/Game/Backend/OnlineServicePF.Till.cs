using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>The till of the practice shop. It takes play money, and writes a receipt for what was paid.</summary>
public static partial class OnlineServicePF
{
    public static IAPPurchaseModel IAPPurchaseModel { get; private set; } = new();

    public static FixedBundleOffersModel FixedBundleOffersModel { get; private set; } = new();

    /// <summary>Asks what is on sale.</summary>
    /// <param name="callback">Called with the prices by product and the player's play money, all in cents.</param>
    public static void GetStoreProducts(Action<Dictionary<string, long>, long> callback) => Ask(
        new GetStoreProductsRequest(), reply => callback(reply.Prices, reply.PlayMoney));

    /// <summary>Pays. Exactly one of the two callbacks follows.</summary>
    /// <param name="productId">What is paid for.</param>
    /// <param name="offerId">The specific offer, if the product stands for changing ones.</param>
    /// <param name="paymentId">Identifies the payment: a repeated request with the same id is only paid once.</param>
    /// <param name="paid">Called with the receipt, or the number of seconds until it is ready.</param>
    /// <param name="failed">Called with the reason if it failed.</param>
    public static void PayAtTill(
        string productId, string? offerId, string paymentId, Action<string?, int> paid, Action<BackendError> failed) =>
        BackendClient.Send(new PayAtTillRequest(productId, offerId), reply => paid(reply.Receipt, reply.WaitSeconds), failed, paymentId);

    /// <summary>Asks for the receipts of all that the player has paid for and not got.</summary>
    /// <param name="restore">Also for those of what lasts for ever.</param>
    /// <param name="callback">Called with the receipts.</param>
    /// <param name="callIfFailed">Comes instead when the services can't be asked.</param>
    public static void GetOpenReceipts(bool restore, Action<List<string>> callback, Action callIfFailed) =>
        Ask(new GetOpenReceiptsRequest(restore), reply => callback(reply.Receipts), callIfFailed);

    private static void SetDefaultTill() => (IAPPurchaseModel, FixedBundleOffersModel) = (new IAPPurchaseModel(), new FixedBundleOffersModel());
}
