using System.Text.Json;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Rewards for watched videos. The services give them for those whose whole length has passed, and once for each.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The video that the player watches, or watched last.</summary>
    private static string m_Clip = "";

    /// <summary>Tells the services that a video begins.</summary>
    public static void BeginRewardedAd()
    {
        m_Clip = Guid.NewGuid().ToString();
        SendUntilAnswered(new BeginRewardedAdRequest(m_Clip), _ => { });
    }

    /// <summary>Reports the video as watched to its end; the callback follows once its reward is there.</summary>
    public static void InformCloudWatchRewardedAd(
        RewardType rewardType, object? rewardParameter, Action? callback = null, Action? callIfRefused = null) =>
        SendUntilAnswered(new WatchedRewardedAdRequest($"{rewardType}", JsonSerializer.SerializeToNode(rewardParameter), m_Clip), reply =>
        {
            ParseStats(reply.STATS);
            FreeRewardsModel.Parse(reply.ModelUpdatesResponse.FreeRewards);
            if (reply.ModelUpdatesResponse.RewardedAd is { } today) RewardedAdModel.Parse(today);
            TriggerInventoryUpdated();
            if (rewardParameter is MissionKey mission) RestartMissionWithRewardedAd(mission);
            RewardedAdWatchFinished?.Invoke();
            callback?.Invoke();
        }, callIfRefused);
}
