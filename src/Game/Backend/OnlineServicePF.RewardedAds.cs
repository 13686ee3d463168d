using System.Text.Json.Nodes;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Rewards for watched videos.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Reports a video that was watched to its end; the callback follows once its reward is there.</summary>
    public static void InformCloudWatchRewardedAd(RewardType rewardType, object? rewardParameter, Action? callback = null) =>
        Ask("watchedRewardedAd", new { RewardType = $"{rewardType}", RewardParameter = rewardParameter }, reply =>
        {
            ParseStats(reply["STATS"].AsText());
            Coins = reply["CO"].AsInt() ?? Coins;
            if (reply["ModelUpdatesResponse"] is JsonObject updates) ParseModelUpdatesResponse(updates);
            if (rewardParameter is MissionKey mission) RestartMissionWithRewardedAd(mission);
            RewardedAdWatchFinished?.Invoke();
            callback?.Invoke();
        });
}
