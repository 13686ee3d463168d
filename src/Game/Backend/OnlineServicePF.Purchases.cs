using System.Text.Json.Nodes;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Cars are bought here. What they cost, whom they are sold to and what was paid is up to the services.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The services know the ways to pay by their numbers.</summary>
    public enum BuyItemPaymentType
    {
        Currency,

        /// <summary>Videos that were watched before.</summary>
        RewardedAd,
    }

    public static UnlockViaRewardedAdViewModel UnlockViaRewardedAdViewModel { get; } = new();

    /// <summary>
    /// Buys an item of the catalogue. The player owns it once the inventory has arrived, which follows every outcome: an answer
    /// that got lost may have been a purchase all the same.
    /// </summary>
    /// <param name="itemId">A car's name.</param>
    /// <param name="price">Its price in coins, as the player saw it.</param>
    /// <param name="priceDiamond">Its price in diamonds, which counts before coins.</param>
    /// <param name="paymentType">How it is paid.</param>
    /// <param name="callIfSuccess">Comes before the inventory.</param>
    /// <param name="callIfFailed">Nothing was bought, or nobody can tell.</param>
    public static void BuyItem(
        string itemId, int price, int priceDiamond, BuyItemPaymentType paymentType, Action? callIfSuccess = null, Action? callIfFailed = null)
    {
        if (!IsLoggedIn()) return;
        var isInDiamonds = priceDiamond > 0;
        BackendClient.Send("buyItem", new
        {
            itemId,
            storeId = GetStoreId(),
            virtualCurrency = isInDiamonds ? VIRTUAL_CURRENCY_DIAMOND : VIRTUAL_CURRENCY,
            price = isInDiamonds ? priceDiamond : price,
            paymentType = (int)paymentType,
        }, result =>
        {
            if (result is not JsonObject reply || reply["Info"].AsText() == "LastBetIsNotResolved")
            {
                // The next try will find the bet settled.
                if (result is JsonObject) ResolveLastBet();
                callIfFailed?.Invoke();
                return;
            }

            ParseSpentCO(reply);
            ParseSpentDI(reply);
            callIfSuccess?.Invoke();
            GetUserInventory(TriggerInventoryUpdated);
        }, error =>
        {
            OnPlayFabError(error);
            callIfFailed?.Invoke();
            GetUserInventory(TriggerInventoryUpdated);
        });
    }
}
