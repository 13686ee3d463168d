using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;
using Duneshift.Game.Menus;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>What is shown as the race starts, runs, ends and is paid.</summary>
public sealed partial class IngameUI
{
    private const int ContinueSecondChanceLimit = 10;

    private int m_ContinueSecondChanceUsedCount;
    private int m_MinAmount = 200;
    private int m_MaxAmount = 2000;
    private float m_Probability;
    private int m_ClaimXMinLevel = 3;
    private Tween? m_FlashTween;

    /// <summary>The group of large texts over the road.</summary>
    public Element RaceTextsMain { get; private set; } = null!;

    public Label RaceStartInfoText { get; private set; } = null!;

    public Label RaceOverWinLoseText { get; private set; } = null!;

    private static bool IsSingle(EnSinglePlayerMode mode) =>
        GameManager.GameMode == EnGameMode.Single && GameManager.SinglePlayerMode == mode;

    private void Listen()
    {
        AdManager.Instance.OnRewardedResult += OnRewardedResult;
        OnlineServicePF.UpdateScoreFinished += OnResultCounted;
        GameManager.FlashAnimation += OnFlashAnimationCalled;
        if (Race is not { } race) return;
        race.GameStateChanged += OnGameStateChanged;
        race.FatalCrashedSinglePlayerPre += OnFatalCrashedSinglePlayerPre;
        race.FatalCrashedSinglePlayer += OnFatalCrashedSinglePlayer;
    }

    private void StopListening()
    {
        AdManager.Instance.OnRewardedResult -= OnRewardedResult;
        OnlineServicePF.UpdateScoreFinished -= OnResultCounted;
        GameManager.FlashAnimation -= OnFlashAnimationCalled;
        if (Race is not { } race) return;
        race.GameStateChanged -= OnGameStateChanged;
        race.FatalCrashedSinglePlayerPre -= OnFatalCrashedSinglePlayerPre;
        race.FatalCrashedSinglePlayer -= OnFatalCrashedSinglePlayer;
    }

    private void OnGameStateChanged()
    {
        switch (Race?.RaceState)
        {
            case EnRaceState.Running: OnRunning(); break;
            case EnRaceState.Finished: OnFinished(); break;
            case EnRaceState.PostFinished: OnPostFinished(); break;
        }
    }

    private void OnRunning()
    {
        HUDPanel.PauseButton.Shown = GameManager.GameMode == EnGameMode.Single && !IsSingle(EnSinglePlayerMode.Tutorial);
        HUDPanel.ChallengeHUD.Shown = IsSingle(EnSinglePlayerMode.Challenge);
        if (IsSingle(EnSinglePlayerMode.Challenge)) HUDPanel.ChallengePanel.InitPanel();
        var warnsOfCrashes = Config.Instance.GetEndlessMinCrashInfo() is { } least && least >= Config.Instance.GetCrashImpulseZ();
        if (IsSingle(EnSinglePlayerMode.Endless) && warnsOfCrashes && Registry.EndlessPlayedCount <= 2 && !RaceTextsMain.Shown)
            ShowRaceInfo("ID_DoNotCollide", 1.5f);
        HUDPanel.Shown = true;
        (m_UserGoldInFinish, m_UserDiamondInFinish) = (OnlineServicePF.Coins, OnlineServicePF.Diamonds);
    }

    private void OnFinished()
    {
        HUDPanel.Shown = BrokenGlass.Shown = RaceStartInfoText.Shown = RaceOverWinLoseText.Shown = false;
        ReportRaceEnd();
        if (IsSingle(EnSinglePlayerMode.Endless)) SinglePanel.OpenPanel(1, false);
        else OnlineServicePF.WaitForValue(() => !Alive || Race is not { WinnerDetermined: false }, ShowWinner);
    }

    private void ShowWinner()
    {
        if (!Alive || Race is not { } race) return;
        var hasWon = race.MultiplayerWinner == EnWinner.User;
        var key = IsSingle(EnSinglePlayerMode.Challenge)
            ? hasWon ? "ID_LevelCompletedFinish" : "ID_LevelFailed"
            : hasWon ? "ID_YouWin" : "ID_RaceOver";
        RaceOverWinLoseText.Text = Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        RaceOverWinLoseText.Alpha = 1;
        RaceOverWinLoseText.Shown = RaceTextsMain.Shown = true;
    }

    private void OnPostFinished()
    {
        RaceTextsMain.Shown = false;
        UpdateCurrencyTexts(true);
        if (IsSingle(EnSinglePlayerMode.Endless)) ShowEndlessResult();
        else if (IsSingle(EnSinglePlayerMode.Challenge)) ShowChallengeResult();
        if (IsSingle(EnSinglePlayerMode.Tutorial)) EndLessons();
        Race?.UserCar?.SetLicensePlate(Registry.LicensePlate);
    }

    private void ShowEndlessResult()
    {
        if (Race is not { } race) return;
        if (!IsMultiplierOffered(race.Score))
        {
            SinglePanel.OpenPanel(1, true);
            return;
        }

        var amount = OnlineServicePF.LastUpdateScoreResult.balanceChange;
        SinglePanel.ClosePanel();
        MultiplierPanel.UpdatePanel(true, amount);
        Analytics.Instance.SendMultiplierShown("endless", amount);
    }

    private void ShowChallengeResult()
    {
        HUDPanel.ChallengePanel.AnimateFinish();
        var result = OnlineServicePF.LastUpdateScoreResult;
        var reward = ChallengeResultPanel.CoinsOf(OnlineServicePF.ChallengeModeLevel - 1);
        var amount = result.playerBaseCoins + result.playerExtraCoins + reward;
        if (reward == 0 || Race is not { MultiplayerWinner: EnWinner.User } || !IsMultiplierOffered(amount))
        {
            ChallengeResultPanel.UpdatePanel(true, 1);
            return;
        }

        MultiplierPanel.UpdatePanel(true, amount);
        Analytics.Instance.SendMultiplierShown("singleChallenge", amount);
    }

    /// <summary>Now and then a race's coins can be multiplied. Only this race's own answer says how many there are.</summary>
    private bool IsMultiplierOffered(int value) =>
        Race is { ResultArrived: true } && !GameManager.IsTestDriveMode && value < m_MaxAmount && value > m_MinAmount
            && Chance.Value < m_Probability && OnlineServicePF.MyLevel >= m_ClaimXMinLevel;

    private void ReadClaimX()
    {
        if (Config.Instance.GetClaimXData() is not { } data) return;
        (m_MinAmount, m_MaxAmount, m_Probability, m_ClaimXMinLevel) = (data.MinReward, data.MaxReward, data.Probability, data.MinLevel);
    }

    private void OnFatalCrashedSinglePlayerPre() => BrokenGlass.Shown = true;

    private void OnFatalCrashedSinglePlayer()
    {
        if (Race is not { RaceState: EnRaceState.Running } race) return;
        if (m_ContinueSecondChanceUsedCount >= ContinueSecondChanceLimit || !AdManager.Instance.IsRewardedVideoAvailable())
        {
            race.FinishGame();
            return;
        }

        race.PauseFake();
        RewardPanel.OpenPanel();
    }

    private void OnRewardedResult(RewardedAdResult result)
    {
        if (Race is not { } race) return;
        switch (AdManager.Instance.LastRewardType)
        {
            case RewardType.ContinueEndless or RewardType.ContinueChallenge when result == RewardedAdResult.Finished:
                m_ContinueSecondChanceUsedCount++;
                BrokenGlass.Shown = false;
                race.ResumeFake();
                race.ContinueAfterCrashSingleplayer = true;
                break;
            // Only these two hold the race: a skipped video for anything else must not end it.
            case RewardType.ContinueEndless or RewardType.ContinueChallenge:
                race.ResumeFake();
                race.FinishGame();
                break;
            case RewardType.Fuel when result == RewardedAdResult.Finished:
                OnlineServicePF.BuyFuel(BuyFuelType.Ad, 0);
                break;
        }
    }

    /// <summary>A result that had to wait for the connection comes when the counters are in sight already.</summary>
    private void OnResultCounted(UpdateScoreResult result)
    {
        if (Race?.RaceState == EnRaceState.PostFinished) UpdateOnlineServiceMoney();
    }

    private void OnFlashAnimationCalled()
    {
        m_FlashTween?.Kill();
        (FlashImage.Alpha, FlashImage.Shown) = (1, true);
        m_FlashTween = FlashImage.FadeTo(0, 3).OnKilled(() => FlashImage.Shown = false);
    }

    /// <summary>The first race teaches to drive; later ones give a hint where a control is new.</summary>
    private void ShowLessons()
    {
        if (IsSingle(EnSinglePlayerMode.Tutorial))
        {
            TutorialRadarPanel.InitPanel();
            TutorialPanel.StartTutorial();
        }
        else if (TutorialManager.Instance.IsTiltTutorialActive())
        {
            TutorialPanel.ShowTiltTutorial();
        }
        else if (TutorialManager.Instance.IsAutoThrottleTutorialActive())
        {
            TutorialPanel.ShowAutoThrottleTutorial();
        }
    }

    private void EndLessons()
    {
        TutorialRadarPanel.Shown = false;
        if (Registry.TutorialStep == TutorialStep.Initial) Registry.TutorialStep = TutorialStep.LobbyMission;
        TutorialSinglePanel.OpenPanel();
        Animate(true, TutorialSinglePanel.CoinsText, Race?.SessionTotalMoney ?? 0);
        TutorialPanel.ProgressTutorial();
    }

    /// <summary>Tells what a challenge is about, with more words the first time.</summary>
    private void ShowGoal()
    {
        if (!IsSingle(EnSinglePlayerMode.Challenge)) return;
        var key = GameManager.CurrentChallengeModeLevel.GetChallengeLevelType() switch
        {
            ChallengeLevelType.Overtake => Registry.OvertakeInfoShown ? "ID_OvertakeChallengeText" : "ID_OvertakeFirst",
            ChallengeLevelType.NoCrash => Registry.CrashInfoShown ? "ID_CrashText" : "ID_CrashFirst",
            _ => Registry.TimeTrialInfoShown ? "ID_TimeTrialText" : "ID_TimeTrialFirst",
        };
        ShowRaceInfo(key, 3);
    }

    private void ShowRaceInfo(string key, float seconds)
    {
        RaceStartInfoText.Text = Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        (RaceStartInfoText.Alpha, RaceStartInfoText.Shown, RaceOverWinLoseText.Shown, RaceTextsMain.Shown) = (1, true, false, true);
        Timers.After(seconds, () => RaceStartInfoText.FadeTo(0, 1.5f).OnCompleted(() => RaceTextsMain.Shown = false), this);
    }

    private static void ReportRaceStart()
    {
        if (!IsFirstRaceTold(out var isMulti, out var isChallenge) || Registry.SoftTutorialStep != SoftTutorialStep.Race) return;
        Analytics.Instance.SendFunnelEventV3(
            isMulti ? FunnelEventV3.pvprace_start : isChallenge ? FunnelEventV3.challenge_race_start : FunnelEventV3.endless_race_start);
        Registry.SoftTutorialStep = isMulti ? SoftTutorialStep.CarDealer : SoftTutorialStep.Continue;
    }

    private static void ReportRaceEnd()
    {
        if (!IsFirstRaceTold(out var isMulti, out var isChallenge)) return;
        if (Registry.SoftTutorialStep == SoftTutorialStep.Continue) Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
        if (Registry.SoftTutorialStep != SoftTutorialStep.CarDealer || Registry.SoftMatchEndSend) return;
        Analytics.Instance.SendFunnelEventV3(
            isMulti ? FunnelEventV3.pvprace_end : isChallenge ? FunnelEventV3.challenge_race_end : FunnelEventV3.endless_race_end);
        Registry.SoftMatchEndSend = true;
    }

    private static bool IsFirstRaceTold(out bool isMulti, out bool isChallenge)
    {
        isMulti = GameManager.GameMode == EnGameMode.Multi;
        isChallenge = IsSingle(EnSinglePlayerMode.Challenge);
        return Config.Instance.GetSoftTutorialActive() && !Registry.TutorialShown && !IsSingle(EnSinglePlayerMode.Tutorial);
    }

    private IEnumerable<Element> CreateRaceTexts()
    {
        yield return RaceTextsMain = new Element
        {
            Anchor = Anchor.Fill, Shown = false,
            Children =
            [
                RaceStartInfoText = new Label
                {
                    Y = 190, Size = new Vector2(1500, 80), FontSize = TextSize.Title, Weight = FontWeight.ExtraBold, Leans = true,
                    Align = TextAlign.Center, Outline = 4,
                },
                RaceOverWinLoseText = new Label
                {
                    Y = 120, Size = new Vector2(1600, 150), FontSize = TextSize.Reward, Weight = FontWeight.ExtraBold, Leans = true,
                    Align = TextAlign.Center, Outline = 5,
                },
            ],
        };
    }
}
