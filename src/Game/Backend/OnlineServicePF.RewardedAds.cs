using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine.Web;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Rewards for watched videos. The services grant each once, and only if its whole length has passed.</summary>
public static partial class OnlineServicePF
{
    /// <summary>
    /// The video that the player watches. One that was skipped counts as begun until the next is watched to its end: the services let
    /// the lengths of all that have begun pass before they reward another.
    /// </summary>
    private static string? m_Clip;

    /// <summary>The last one of which the services have answered that they know of its begin.</summary>
    private static string? m_KnownClip;

    /// <summary>Of these, the services count only so many a day.</summary>
    private static readonly string[] m_ForItems =
    [
        nameof(RewardType.RewardedItemUnlock), nameof(RewardType.RewardedExpressionsUnlock), nameof(RewardType.VehicleUpgrade),
        nameof(RewardType.VehiclePaint), nameof(RewardType.VehicleSkin),
    ];

    /// <summary>Tells the services that a video begins.</summary>
    public static void BeginRewardedAd()
    {
        var clip = m_Clip ??= Guid.NewGuid().ToString();
        // Another account may have been opened since.
        m_KnownClip = null;
        SendUntilAnswered(new BeginRewardedAdRequest(clip), _ => m_KnownClip = clip);
    }

    /// <summary>
    /// Reports the video as watched to its end; the callback follows once its reward is there. One that can't be reported is kept until
    /// it can, also beyond this run.
    /// </summary>
    public static void InformCloudWatchRewardedAd(
        RewardType rewardType, object? rewardParameter, Action? callback = null, Action? callIfRefused = null)
    {
        var video = new UnsentVideo(
            m_Clip ?? "", Guid.NewGuid().ToString(), $"{rewardType}", JsonSerializer.SerializeToNode(rewardParameter), PlayFabId, Network.Address)
        {
            Granted = callback, Refused = callIfRefused,
        };
        m_Clip = null;
        Registry.UnsentVideos.Add(video);
        Registry.Save();
        // Otherwise the login sends it.
        if (IsLoggedIn()) Send(video);
    }

    /// <summary>How many videos the player has watched for this that the services haven't counted yet.</summary>
    internal static int CountUnsentVideos(RewardType rewardType, object? rewardParameter)
    {
        var parameter = JsonSerializer.SerializeToNode(rewardParameter);
        return Registry.UnsentVideos.Count(
            video => IsOwn(video) && video.Reason == $"{rewardType}" && JsonNode.DeepEquals(video.Parameter, parameter));
    }

    /// <summary>How many videos towards items the services haven't counted yet.</summary>
    internal static int CountUnsentVideosForItems() => Registry.UnsentVideos.Count(video => IsOwn(video) && m_ForItems.Contains(video.Reason));

    /// <summary>Reports videos that were watched before the login, or in the last run without being reported.</summary>
    private static void SendWaitingVideos()
    {
        foreach (var video in Registry.UnsentVideos.Where(video => IsOwn(video) && !video.IsSent).ToArray()) Send(video);
    }

    private static void Send(UnsentVideo video)
    {
        video.IsSent = true;
        // The services refuse a video of whose begin they don't know, and the message about it may have got lost.
        if (video.Clip == m_KnownClip) Report();
        else SendUntilAnswered(new BeginRewardedAdRequest(video.Clip), _ => Report(), Refuse);

        void Report() => SendUntilAnswered(
            new WatchedRewardedAdRequest(video.Reason, video.Parameter, video.Clip), Take, Refuse, video.RequestId);

        void Take(WatchedRewardedAdReply reply)
        {
            // If the game ends before the reward is fetched, the next login reports the video again, which counts only once, and fetches it.
            var fetch = FetchFor(video);
            if (fetch == null) Forget(video);
            ParseStats(reply.STATS);
            RewardedAdBooked = reply.Booked;
            FreeRewardsModel.Parse(reply.ModelUpdatesResponse.FreeRewards);
            if (reply.ModelUpdatesResponse.RewardedAd is { } today) RewardedAdModel.Parse(today);
            TriggerInventoryUpdated();
            RewardedAdWatchFinished?.Invoke();
            if (fetch == null) video.Granted?.Invoke();
            else fetch(() =>
            {
                Forget(video);
                video.Granted?.Invoke();
            }, Refuse);
        }

        void Refuse()
        {
            Forget(video);
            video.Refused?.Invoke();
        }
    }

    /// <summary>
    /// What requests the reward, with callbacks for its arrival and its refusal; null if it comes with the answer to the report.
    /// </summary>
    private static Action<Action, Action>? FetchFor(UnsentVideo video) => video.Reason switch
    {
        nameof(RewardType.Fuel) or nameof(RewardType.FuelWantMore) => (fetched, refused) => BuyFuel(BuyFuelType.Ad, 0, fetched, refused),
        nameof(RewardType.FuelSpecialOffer) or nameof(RewardType.FuelSpecialWantMore) =>
            (fetched, refused) => UseFuelSpecialOffer(ad: true, fetched, refused),
        nameof(RewardType.MissionRestart) =>
            (fetched, refused) => RestartMissionWithRewardedAd(video.Parameter.Deserialize<MissionKey>(), fetched, refused),
        _ => null,
    };

    private static void Forget(UnsentVideo video)
    {
        Registry.UnsentVideos.Remove(video);
        Registry.Save();
    }
}
