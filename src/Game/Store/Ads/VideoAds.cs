using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Store;

/// <summary>Provides the videos: short clips made by the game itself, one at a time.</summary>
public sealed class VideoAds
{
    /// <summary>Slightly longer than the services' ClipSeconds, since the message about the start may reach them late.</summary>
    private const float RewardedSeconds = 6;
    private const float InterstitialSeconds = 4;

    private VideoClip? m_Clip;
    private int m_Shown;

    public bool IsInitialized { get; private set; }

    public bool IsShowing => m_Clip.Exists();

    public bool IsReady => IsInitialized && !IsShowing;

    public void Initialize() => IsInitialized = true;

    public void ShowRewarded(VideoReward reward, Action<RewardedAdResult> ended) => Show(RewardedSeconds, reward, ended);

    public void ShowInterstitial(Action closed) => Show(InterstitialSeconds, null, _ => closed());

    private void Show(float seconds, VideoReward? reward, Action<RewardedAdResult> ended)
    {
        if (!IsReady)
        {
            ended(RewardedAdResult.Failed);
            return;
        }

        // Release the clip, since it refers to the screen that it covered, which must not be kept in memory after its race.
        m_Clip = new VideoClip(NextRoad(), seconds, reward, result =>
        {
            m_Clip = null;
            ended(result);
        });
        Scene.Kept.Add(m_Clip.Object);
    }

    /// <summary>Each road in turn, so that the same film doesn't come again and again. The next one to unlock is the first.</summary>
    private MapItem NextRoad()
    {
        var roads = MapRepository.Instance.MapList;
        var first = Math.Max(0, roads.FindIndex(road => road.RequiredLevel > OnlineServicePF.MyLevel));
        return roads[(first + m_Shown++) % roads.Count];
    }
}
