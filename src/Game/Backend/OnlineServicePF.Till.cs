using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>The payments at the practice shop, which takes play money and issues receipts.</summary>
public static partial class OnlineServicePF
{
    public static IAPPurchaseModel IAPPurchaseModel { get; private set; } = new();

    public static FixedBundleOffersModel FixedBundleOffersModel { get; private set; } = new();

    /// <summary>Requests the products on sale. Repeated until it succeeds, since nothing can be bought before.</summary>
    /// <param name="callback">
    /// Called with the prices by product and the player's play money, all in cents, and whether no more of it can be saved.
    /// </param>
    public static void GetStoreProducts(Action<Dictionary<string, long>, long, bool> callback) => SendUntilAnswered(
        new GetStoreProductsRequest(), reply => callback(reply.Prices, reply.PlayMoney, reply.IsPlayMoneyFull));

    /// <summary>Pays. Exactly one of the two callbacks follows.</summary>
    /// <param name="productId">What is paid for.</param>
    /// <param name="offerId">The specific offer, if the product stands for changing ones.</param>
    /// <param name="paymentId">Identifies the payment: a repeated request with the same id is only paid once.</param>
    /// <param name="paid">Called with the receipt, or the number of seconds until it is ready.</param>
    /// <param name="failed">Called with the reason if it failed.</param>
    public static void PayAtTill(
        string productId, string? offerId, string paymentId, Action<string?, int> paid, Action<BackendError> failed) =>
        BackendClient.Send(new PayAtTillRequest(productId, offerId), reply => paid(reply.Receipt, reply.WaitSeconds), error =>
        {
            if (!error.MayBeSentAgain)
            {
                // What isn't on sale any more may have been bought on another of the player's devices.
                m_UserBundleOffers = null;
                ReloadInventory();
            }

            failed(error);
        }, paymentId);

    /// <summary>Requests the receipts of everything that the player has paid for but not received.</summary>
    /// <param name="restore">Whether to include those of permanent purchases.</param>
    /// <param name="callback">Called with the receipts.</param>
    /// <param name="callIfFailed">Called instead if the services can't be reached.</param>
    public static void GetOpenReceipts(bool restore, Action<List<string>> callback, Action callIfFailed) =>
        Ask(new GetOpenReceiptsRequest(restore), reply => callback(reply.Receipts), callIfFailed);

    private static void SetDefaultTill() => (IAPPurchaseModel, FixedBundleOffersModel) = (new IAPPurchaseModel(), new FixedBundleOffersModel());
}
