using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Store;

/// <summary>Brings the videos: short clips of the game's own, one at a time.</summary>
public sealed class VideoAds
{
    /// <summary>A little longer than the services' ClipSeconds, because they may hear of its beginning late.</summary>
    private const float RewardedSeconds = 6;
    private const float InterstitialSeconds = 4;

    private VideoClip? m_Clip;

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

        // The clip knows the screen that it covered, which must not outlive its race.
        m_Clip = new VideoClip(seconds, reward, result =>
        {
            m_Clip = null;
            ended(result);
        });
        Scene.Kept.Add(m_Clip.Object);
    }
}
