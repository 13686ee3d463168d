using System.Text.Json.Nodes;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Rewards for watched videos.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Raised after the services have granted what a video was watched for.</summary>
    public static event Action? RewardedAdWatchFinished;

    /// <summary>Reports a video that was watched to its end; whoever asked for it is called once its reward is there.</summary>
    public static void InformCloudWatchRewardedAd(RewardType rewardType, object? rewardParameter) =>
        Ask("watchedRewardedAd", new { RewardType = $"{rewardType}", RewardParameter = rewardParameter }, reply =>
        {
            Coins = reply["CO"].AsInt() ?? Coins;
            if (reply["ModelUpdatesResponse"] is JsonObject updates) ParseModelUpdatesResponse(updates);
            RewardedAdWatchFinished?.Invoke();
            AdManager.Instance.LastRewardCallback?.Invoke();
        });
}
