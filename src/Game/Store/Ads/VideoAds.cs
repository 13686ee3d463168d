using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Store;

/// <summary>Brings the videos: short clips of the game's own, one at a time.</summary>
public sealed class VideoAds
{
    /// <summary>The services reward no more clips than fit the time, so their ClipSeconds can't be longer.</summary>
    private const float RewardedSeconds = 6;
    private const float InterstitialSeconds = 4;

    private VideoClip? m_Clip;

    public bool IsInitialized { get; private set; }

    public bool IsShowing => m_Clip.Exists();

    public bool IsReady => IsInitialized && !IsShowing;

    public void Initialize() => IsInitialized = true;

    public void ShowRewarded(Action<RewardedAdResult> ended) => Show(RewardedSeconds, ended);

    public void ShowInterstitial(Action closed) => Show(InterstitialSeconds, _ => closed());

    private void Show(float seconds, Action<RewardedAdResult> ended)
    {
        if (!IsReady)
        {
            ended(RewardedAdResult.Failed);
            return;
        }

        m_Clip = new VideoClip(seconds, ended);
        Scene.Kept.Add(m_Clip.Object);
    }
}
