using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>
/// Shows all video adverts: rewarded ones for a reason that the services reward, and occasional ones between races.
/// </summary>
public sealed class AdManager : Manager<AdManager>
{
    private const float SecondsBetweenLooks = 1;

    private readonly VideoAds m_Videos = new();
    private bool m_Initialized;
    private bool m_LastRewardedAvailable;
    private bool? m_RewardedAvailable;
    private double m_NextLook;
    private double m_LastTimeInterstitialShown = -30;

    static AdManager() => HostReset.Register(() => ForceRewardedDisabled = false);

    public event Action<bool>? OnRewardedAvailabilityChanged;

    public event Action? OnIntertitialClosedResult;

    /// <summary>Raised with the outcome of every rewarded video, before its reward arrives.</summary>
    public event Action<RewardedAdResult>? OnRewardedResult;

    /// <summary>Raised when the services refuse the reward for a video that the player has watched. Not for what the game itself grants.</summary>
    public event Action? RewardRefused;

    /// <summary>A note for developers, which the console shows and changes. Videos don't depend on it.</summary>
    public static bool ForceRewardedDisabled { get; set; }

    /// <summary>The reason of the video that ended last.</summary>
    public RewardType LastRewardType { get; private set; }

    public bool IsPausedByAds { get; set; }

    /// <summary>Whether a video covers the screen. Everything beneath it is paused.</summary>
    public bool IsShowing => m_Videos.IsShowing;

    public bool InterstitialAdsDisabled => Config.Instance.GetAndroidAdsDisabled();

    /// <summary>Whether the player sees adverts between races, and could buy their removal.</summary>
    public bool NoAdsEnabled => !InterstitialAdsDisabled && !OnlineServicePF.PurchasedNoAds;

    public bool InterstitialReady => !InterstitialAdsDisabled && IsAdsInitialized() && m_Videos.IsReady;

    public void Init()
    {
        if (m_Initialized) return;
        m_Initialized = true;
        m_Videos.Initialize();
    }

    public bool IsAdsInitialized() => m_Initialized && m_Videos.IsInitialized;

    public bool GetRewardedAvailable() => IsAdsInitialized() && m_Videos.IsReady;

    public bool IsRewardedVideoAvailable() => IsAdsInitialized() && (m_RewardedAvailable ?? GetRewardedAvailable());

    /// <summary>Shows a video between races, unless one was shown a moment ago.</summary>
    /// <param name="then">Called after the video, or at once if none is shown.</param>
    public void ShowInterstitial(Action? then = null)
    {
        if (!IsInterstitialDue())
        {
            then?.Invoke();
            return;
        }

        Log.Info("Showing interstitial");
        ConsiderInterstitialAsShown();
        m_Videos.ShowInterstitial(() =>
        {
            OnInterstitialClosed();
            then?.Invoke();
        });
        Analytics.Instance.SendInterstitial();
        FirebaseManager.Instance.OnImpressionTrackedEvent("BetweenRaces", "interstitial");
    }

    public void ConsiderInterstitialAsShown() => m_LastTimeInterstitialShown = Clock.Real;

    /// <summary>Shows a video that is rewarded.</summary>
    /// <param name="rewardType">What the player gets for it.</param>
    /// <param name="parameter">Details of the reward, such as the item.</param>
    /// <param name="callback">Called when the reward was granted.</param>
    /// <param name="callIfSkipped">Called instead if there is no reward: the video was skipped, or the services refused.</param>
    public void ShowRewardedVideo(RewardType rewardType, object? parameter = null, Action? callback = null, Action? callIfSkipped = null)
    {
        if (!IsAdsInitialized())
        {
            callIfSkipped?.Invoke();
            return;
        }

        Analytics.Instance.SendRewardedShown(rewardType);
        m_RewardedAvailable = null;
        if (m_Videos.IsReady)
        {
            OnlineServicePF.BeginRewardedAd();
            FirebaseManager.Instance.OnImpressionTrackedEvent($"{rewardType}", "rewarded");
        }

        m_Videos.ShowRewarded(VideoReward.For(rewardType, parameter), result =>
        {
            LastRewardType = rewardType;
            CheckAvailability();
            if (result == RewardedAdResult.Finished)
            {
                ConsiderInterstitialAsShown();
                Analytics.Instance.SendRewardedGiven(rewardType);
                OnlineServicePF.InformCloudWatchRewardedAd(rewardType, parameter, callback, () =>
                {
                    callIfSkipped?.Invoke();
                    if (!IsGrantedByGame(rewardType)) RewardRefused?.Invoke();
                });
            }
            else
            {
                Analytics.Instance.SendRewardedSkipped(rewardType);
                callIfSkipped?.Invoke();
            }

            OnRewardedResult?.Invoke(result);
        });
    }

    /// <summary>
    /// Calls it at once, or when the video that covers the screen is over. Whatever leads to another scene has to wait for that: the
    /// video would play on there, and then restore the time and the sounds of the scene that it had covered.
    /// </summary>
    /// <param name="owner">Nothing is called if it is gone by then.</param>
    public void AfterVideo(Component owner, Action then)
    {
        if (IsShowing) owner.StartRoutine(Await());
        else then();

        IEnumerator<Wait?> Await()
        {
            yield return Wait.Until(() => !IsShowing);
            then();
        }
    }

    protected override void OnFrame()
    {
        if (Clock.Real >= m_NextLook) CheckAvailability();
    }

    /// <summary>Tells all offers whether there is a video. Also called when one ends, since the player may want the next at once.</summary>
    private void CheckAvailability()
    {
        m_NextLook = Clock.Real + SecondsBetweenLooks;
        var isAvailable = GetRewardedAvailable();
        m_RewardedAvailable = isAvailable;
        if (isAvailable == m_LastRewardedAvailable) return;
        m_LastRewardedAvailable = isAvailable;
        OnRewardedAvailabilityChanged?.Invoke(isAvailable);
    }

    /// <summary>The player has these by the time the services answer, and keeps them whatever the answer is.</summary>
    private static bool IsGrantedByGame(RewardType reward) =>
        reward is RewardType.ContinueEndless or RewardType.ContinueChallenge or RewardType.TestDrive;

    /// <summary>No adverts during the tour for new players.</summary>
    private bool IsInterstitialDue() =>
        InterstitialReady && !OnlineServicePF.PurchasedNoAds && Registry.TutorialStep == TutorialStep.Completed
        && Clock.Real - m_LastTimeInterstitialShown > OnlineServicePF.AdIntervalSeconds;

    private void OnInterstitialClosed()
    {
        ConsiderInterstitialAsShown();
        Registry.IsInterShownInThisRun = true;
        CheckAvailability();
        OnIntertitialClosedResult?.Invoke();
    }
}
