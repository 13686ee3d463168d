using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Purchases. Prices and conditions are checked by the services.</summary>
public static partial class OnlineServicePF
{
    /// <summary>In seconds. The services decide a duel without the opponent's result if it takes longer.</summary>
    private const float LongestWaitForOpponent = 15;

    /// <summary>
    /// The ids of purchases whose answers got lost, by request. Forgotten once the inventory shows their outcome, because the
    /// player may then buy the same thing again.
    /// </summary>
    private static readonly Dictionary<object, string> m_UnansweredPurchases = [];

    /// <summary>The ways to pay. Their numbers are also used by the services.</summary>
    public enum BuyItemPaymentType
    {
        Currency,

        /// <summary>Videos that were watched before.</summary>
        RewardedAd,
    }

    /// <summary>
    /// The key of the text that tells of a failed purchase. If the answer got lost, nobody knows yet whether it failed.
    /// </summary>
    public static string PurchaseFailure => BackendClient.IsDiskFull ? BackendClient.Hindrance : m_IsInDoubt ? "ID_PurchaseUnclear" : "ID_PurchaseFailed";

    public static UnlockViaRewardedAdViewModel UnlockViaRewardedAdViewModel { get; } = new();

    /// <summary>
    /// Buys an item of the catalogue. After a failure the inventory is fetched: an answer that got lost may have been a purchase all
    /// the same.
    /// </summary>
    /// <param name="itemId">A car's name.</param>
    /// <param name="price">Its price in coins, as the player saw it.</param>
    /// <param name="priceDiamond">Its price in diamonds, which counts before coins.</param>
    /// <param name="paymentType">How it is paid.</param>
    /// <param name="callIfSuccess">Called before the inventory is updated.</param>
    /// <param name="callIfFailed">Called if the purchase failed or there was no answer.</param>
    public static void BuyItem(
        string itemId, int price, int priceDiamond, BuyItemPaymentType paymentType, Action? callIfSuccess = null, Action? callIfFailed = null)
    {
        var isInDiamonds = priceDiamond > 0;
        var (currency, sum) = isInDiamonds ? (VIRTUAL_CURRENCY_DIAMOND, priceDiamond) : (VIRTUAL_CURRENCY, price);
        var player = PlayFabId;
        Order(isRepeated: false);

        void Order(bool isRepeated) => Buy(new BuyItemRequest(itemId, GetStoreId(), currency, sum, (PaymentType)paymentType), reply =>
        {
            if (reply.Info == BuyItemReply.LastBetIsNotResolved)
            {
                // A bet blocks the money: settle it, by the race's result if there is one, then buy.
                if (UnsentResults.AreWaiting) UnsentResults.Send();
                else ResolveLastBet();
                if (isRepeated) callIfFailed?.Invoke();
                else WaitForValueOrTimeout(() => !UnsentResults.AreOnTheirWay, () =>
                {
                    // By then the player may have opened another account, which would pay.
                    if (player == PlayFabId) Order(isRepeated: true);
                    else callIfFailed?.Invoke();
                }, LongestWaitForOpponent);
                return;
            }

            callIfSuccess?.Invoke();
            TakeGoods(reply);
            TriggerInventoryUpdated();
        }, callIfFailed);
    }

    /// <summary>Sends a purchase. Exactly one of the two callbacks is called. After a failure, the inventory is loaded.</summary>
    private static void Buy<TReply>(IRequest<TReply> wish, Action<TReply> bought, Action? callIfFailed) where TReply : Balances
    {
        if (!IsLoggedIn())
        {
            WaitForSeconds(0, callIfFailed);
            return;
        }

        SendOnce(wish, m_UnansweredPurchases, bought, error =>
        {
            // Before the inventory is in doubt: a refusal is to be told as one.
            callIfFailed?.Invoke();
            ReloadInventory();
            // The prices have changed since the login.
            if (error.Is(RefusalReason.WrongPrice)) UpdateLocalCatalogFromRemote();
        });
    }
}
