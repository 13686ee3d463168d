using Duneshift.Engine;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Store;

/// <summary>
/// Buys things for watched videos. The services count the videos, and with the last one the thing is bought. A skipped video
/// doesn't count. One that was watched but not used, because the game ended, counts the next time.
/// </summary>
public sealed class UnlockViaRewardedAdViewModel
{
    private const OnlineServicePF.BuyItemPaymentType Videos = OnlineServicePF.BuyItemPaymentType.RewardedAd;

    /// <param name="itemId">A car's name.</param>
    /// <param name="callback">Called with whether the car was bought; false if another video is needed.</param>
    /// <param name="callIfFailed">Called instead if all videos were watched, but the purchase failed.</param>
    public void UnlockItemViaRewardedAd(string itemId, Action<bool> callback, Action? callIfFailed = null)
    {
        if (OnlineServicePF.GetCatalogItem(itemId) is not { } item)
        {
            Log.Error($"Catalog item {itemId} not found");
            return;
        }

        Unlock(item.PriceRewardedAd, () => OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForItem(itemId),
            RewardType.RewardedItemUnlock, itemId, callback,
            () => OnlineServicePF.BuyItem(itemId, item.Price, item.PriceDiamond, Videos, () => callback(true), callIfFailed));
    }

    /// <param name="id">The item's id within the category.</param>
    /// <param name="category">One of <see cref="ExpressionCategory"/>.</param>
    /// <param name="callback">Called with whether it was bought and, if possible, put on; false if another video is needed.</param>
    /// <param name="callIfFailed">Called instead if all videos were watched, but the purchase failed.</param>
    public void UnlockExpressionViaRewardedAd(int id, string category, Action<bool> callback, Action? callIfFailed = null)
    {
        var needed = OnlineServicePF.ExpressionShop.GetPurchasable(id, category).RewardedAdCost;
        Unlock(needed, () => OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForExpression(id, category),
            RewardType.RewardedExpressionsUnlock, new { Id = id, Category = category }, callback,
            () => OnlineServicePF.BuyAndEquip(id, category, Videos, () => callback(true), callIfFailed));
    }

    public void UpgradeVehicleViaRewardedAd(string itemId, UpgradeManager.EnUpgradeType upgradeType,
        Action<UpgradeManager.EnUpgradeType, int, int, int>? callback = null, Action? callIfFailed = null, Action? callIfSkipped = null) =>
        WatchOnce(RewardType.VehicleUpgrade, itemId,
            () => OnlineServicePF.UpgradeVehicle(itemId, upgradeType, Videos, callback, callIfFailed), callIfSkipped);

    public void PaintVehicleViaRewardedAd(
        string itemId, string color, Action<int, int>? callback = null, Action? callIfFailed = null,
        Action? callIfSkipped = null) => WatchOnce(
        RewardType.VehiclePaint, null, () => OnlineServicePF.PaintVehicle3(itemId, color, Videos, callback, callIfFailed), callIfSkipped);

    public void SkinVehicleViaRewardedAd(
        string itemId, string skin, Action<int, int>? callback = null, Action? callIfFailed = null,
        Action? callIfSkipped = null) => WatchOnce(
        RewardType.VehicleSkin, null, () => OnlineServicePF.SkinVehicle(itemId, skin, Videos, callback, callIfFailed), callIfSkipped);

    private static void Unlock(int needed, Func<int> countWatched, RewardType reason, object parameter, Action<bool> callback, Action buy)
    {
        if (needed <= 0) Log.Error($"{parameter} is not to be had for videos");
        else if (countWatched() >= needed) buy();
        // The last video has been watched, and buys it as soon as the services have counted.
        else if (countWatched() + OnlineServicePF.CountUnsentVideos(reason, parameter) >= needed) IngarageUI.Instance?.TellHindrance();
        // On a slow connection the previous video may not have been counted yet.
        else Watch(reason, parameter, () =>
        {
            if (countWatched() >= needed) buy();
            else callback(false);
        });
    }

    /// <summary>Shows one video for a change to a car, unless one was watched but not used yet.</summary>
    private static void WatchOnce(RewardType reason, object? parameter, Action buy, Action? callIfSkipped)
    {
        if (OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForItem($"{reason}") > 0) buy();
        else Watch(reason, parameter, buy, callIfSkipped);
    }

    /// <summary>Shows a video, or tells the player that no more of them count today.</summary>
    private static void Watch(RewardType reason, object? parameter, Action watched, Action? callIfSkipped = null)
    {
        if (OnlineServicePF.RewardedAdModel.GetStatus() is RewardedAdModel.CanWatch)
        {
            AdManager.Instance.ShowRewardedVideo(reason, parameter, watched, callIfSkipped);
            return;
        }

        callIfSkipped?.Invoke();
        IngarageUI.Instance?.OpenNoMoreRewardedPopUp();
    }
}
