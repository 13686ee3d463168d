using Duneshift.Engine;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>Gets things for watched videos. The services count the videos; with the last one the thing is bought.</summary>
public sealed class UnlockViaRewardedAdViewModel
{
    /// <summary>Shows one more video towards a car, or buys it when enough were watched. A video that was skipped changes nothing.</summary>
    /// <param name="itemId">The car's name.</param>
    /// <param name="callback">Told whether the car was bought.</param>
    public void UnlockItemViaRewardedAd(string itemId, Action<bool> callback)
    {
        if (OnlineServicePF.GetCatalogItem(itemId) is not { } item)
        {
            Log.Error($"Catalog item {itemId} not found");
            return;
        }

        var missing = item.PriceRewardedAd - OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForItem(itemId);
        if (missing <= 0) Buy();
        else AdManager.Instance.ShowRewardedVideo(RewardType.RewardedItemUnlock, itemId, missing == 1 ? Buy : () => callback(false));

        void Buy() => OnlineServicePF.BuyItem(
            itemId, item.Price, item.PriceDiamond, OnlineServicePF.BuyItemPaymentType.RewardedAd, () => callback(true));
    }
}
