using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Online;
using Duneshift.Game.Progression;
using Duneshift.Game.Social;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>Which panel opens as the race starts, runs and ends, and after a fatal crash.</summary>
public sealed partial class IngameUI
{
    private const int ContinueSecondChanceLimit = 10;

    private int m_ContinueSecondChanceUsedCount;
    private SceneObject? m_LoadingCarUI;

    /// <summary>Whether a duel has ended for this player without a winner, because the connection is lost.</summary>
    private static bool IsCutOff =>
        Race is { IsLeftToServices: true } || (GameManager.IsDuel && !MultiplayerManager.IsPlayerConnected && Race is { UserFinishedRace: false });

    private void Listen()
    {
        AdManager.Instance.OnRewardedResult += OnRewardedResult;
        AdManager.Instance.RewardRefused += OnRewardRefused;
        IAPManager.Instance.TransactionsRestored += OnTransactionsRestored;
        MultiplayerManager.ParticipantDisconnectedEvent += OnParticipantDisconnected;
        MultiplayerManager.LeftRoomEvent += MultiResultPanel.OpponentDisconnected;
        OnlineServicePF.UpdateScoreFinished += OnResultCounted;
        MissionManager.Instance.OnMissionBecameClaimable += MissionNotifPanel.Show;
        GameManager.FlashAnimation += FlashImage.Go;
        DeepLinkManager.Instance.LinkActivated += OnDeepLinkActivated;
        NotificationMessage.Instance.CallWaits += OnFriendCalls;
        NotificationMessage.Instance.CallEnded += OnFriendGone;
        GameHost.Quit += EndRun;
        if (Race is not { } race) return;
        race.GameStateChanged += OnGameStateChanged;
        race.PlayerCrashed += BreakGlass;
        race.PlayerReturned += MendGlass;
        race.PassedSlowly += ExplainOvertakes;
        race.OpponentCarPositionDefined += OnGetLoadingCarPos;
        race.OpponentCarCreated += OnOpponentCarCreated;
        race.FatalCrashedSinglePlayerPre += OnFatalCrashedSinglePlayerPre;
        race.FatalCrashedSinglePlayer += OnFatalCrashedSinglePlayer;
    }

    private void StopListening()
    {
        AdManager.Instance.OnRewardedResult -= OnRewardedResult;
        AdManager.Instance.RewardRefused -= OnRewardRefused;
        IAPManager.Instance.TransactionsRestored -= OnTransactionsRestored;
        MultiplayerManager.ParticipantDisconnectedEvent -= OnParticipantDisconnected;
        MultiplayerManager.LeftRoomEvent -= MultiResultPanel.OpponentDisconnected;
        OnlineServicePF.UpdateScoreFinished -= OnResultCounted;
        MissionManager.Instance.OnMissionBecameClaimable -= MissionNotifPanel.Show;
        GameManager.FlashAnimation -= FlashImage.Go;
        DeepLinkManager.Instance.LinkActivated -= OnDeepLinkActivated;
        NotificationMessage.Instance.CallWaits -= OnFriendCalls;
        NotificationMessage.Instance.CallEnded -= OnFriendGone;
        GameHost.Quit -= EndRun;
        if (Race is not { } race) return;
        race.GameStateChanged -= OnGameStateChanged;
        race.PlayerCrashed -= BreakGlass;
        race.PlayerReturned -= MendGlass;
        race.PassedSlowly -= ExplainOvertakes;
        race.OpponentCarPositionDefined -= OnGetLoadingCarPos;
        race.OpponentCarCreated -= OnOpponentCarCreated;
        race.FatalCrashedSinglePlayerPre -= OnFatalCrashedSinglePlayerPre;
        race.FatalCrashedSinglePlayer -= OnFatalCrashedSinglePlayer;
    }

    /// <summary>Explains a challenge, in more detail the first time.</summary>
    private void ShowGoal()
    {
        if (!GameManager.IsChallenge) return;
        var key = GameManager.CurrentChallengeModeLevel.GetChallengeLevelType() switch
        {
            ChallengeLevelType.Overtake => Registry.OvertakeInfoShown ? "ID_OvertakeChallengeText" : "ID_OvertakeFirst",
            ChallengeLevelType.NoCrash => Registry.CrashInfoShown ? "ID_CrashText" : "ID_CrashFirst",
            _ => Registry.TimeTrialInfoShown ? "ID_TimeTrialText" : "ID_TimeTrialFirst",
        };
        RaceTextsMain.Inform(key, 3, Combo.LeastSpeed);
    }

    /// <summary>Tells once why no overtake was counted, when there is room for it.</summary>
    private void ExplainOvertakes()
    {
        if (Registry.SlowPassExplained || Registry.OvertakeInfoShown || RaceTextsMain.Shown || TutorialPanel.Shown) return;
        Registry.SlowPassExplained = true;
        RaceTextsMain.Inform("ID_OvertakeFirst", 3, Combo.LeastSpeed);
    }

    /// <summary>Races with a count show it; before a race of two there is more to see.</summary>
    private void PrepareStart()
    {
        if (GameManager.IsChallenge) MultiReadyPanel.UpdatePanel(true, isSingle: true);
        if (!GameManager.IsDuel || Race is not { RaceState: EnRaceState.Preparing }) return;
        MultiReadyPanel.UpdatePanel(true, isSingle: false);
        HUDPanel.MultiplayerPanel.InitPanel();
    }

    /// <summary>The first race teaches to drive.</summary>
    private void ShowLessons()
    {
        if (!GameManager.IsTutorial) return;
        TutorialRadarPanel.InitPanel();
        TutorialPanel.StartTutorial();
    }

    /// <summary>
    /// Later races give a hint where a control is new, once the player drives: while a duel's cars are filmed before the start, it would
    /// cover them and be gone too early.
    /// </summary>
    private void ShowHint(bool isStart)
    {
        if (GameManager.IsTutorial) return;
        var hints = TutorialManager.Instance;
        if (isStart && hints.IsTiltTutorialActive()) TutorialPanel.ShowTiltTutorial();
        else if (hints.IsAutoThrottleNew || (isStart && hints.IsAutoThrottleTutorialActive())) TutorialPanel.ShowAutoThrottleTutorial();
    }

    private void OnGameStateChanged()
    {
        HUDPanel.FollowDuel();
        switch (Race!.RaceState)
        {
            case EnRaceState.Running: OnRunning(); break;
            case EnRaceState.Finished: OnFinished(); break;
            case EnRaceState.PostFinished: OnPostFinished(Race); break;
        }
    }

    private void OnRunning()
    {
        HUDPanel.PauseButton.Shown = !GameManager.IsDuel && !GameManager.IsTutorial;
        HUDPanel.ChallengeHUD.Shown = GameManager.IsChallenge;
        if (GameManager.IsChallenge) HUDPanel.ChallengePanel.InitPanel();
        if (GameManager.IsDuel) ChatPanel.InitPanel();
        HUDPanel.ChatButton.Shown = GameManager.IsDuel;
        var warnsOfCrashes = Config.Instance.GetEndlessMinCrashInfo() is { } least && least >= Config.Instance.GetCrashImpulseZ();
        var isStart = Race!.RaceFrameCount == 0;
        if (isStart && GameManager.IsEndless && warnsOfCrashes && Registry.EndlessPlayedCount <= 2 && !RaceTextsMain.Shown)
            RaceTextsMain.Inform("ID_DoNotCollide", 1.5f);
        ShowHint(isStart);
        HUDPanel.Shown = true;
        Money.Update();
    }

    private void OnFinished()
    {
        ChatPanel.ClosePanel();
        NotifPanel.Scale = new Vector2(0.82f);
        // A duel's result has its title in the middle, the others have it at the left.
        MissionNotifPanel.X = GameManager.IsDuel ? -464 : 240;
        if (!GameManager.IsDuel) (NotifPanel.X, NotifPanel.RestY) = (485, -104);

        HUDPanel.Shown = TutorialPanel.Shown = TutorialRadarPanel.Shown = BrokenGlass.Shown = false;
        RaceTextsMain.Shown = ChatPanel.Shown = MultiReadyPanel.Shown = false;
        m_LoadingCarUI?.Destroy();
        FirstRaceReport.End();
        if (GameManager.IsDuel && Registry.TutorialStep == TutorialStep.MultiRace && !Registry.TutorialShown) EndTour();
        if (GameManager.IsEndless) SinglePanel.OpenPanel(1, false);
        else StartRoutine(AwaitWinner());
    }

    /// <summary>Continues the tour after the new player's first duel, when there is only a reward left to claim.</summary>
    private void EndTour()
    {
        (Registry.TutorialStep, Registry.TutorialShown) = (TutorialStep.LevelUp, true);
        MultiResultPanel.InTutorial = true;
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.multitutor_end);
    }

    /// <summary>
    /// A duel's winner is known a little later, since the opponent's message may still be on its way. Who has lost the connection
    /// on the road is told so at once: only the services know the winner then, and they answer much later.
    /// </summary>
    private IEnumerator<Wait?> AwaitWinner()
    {
        while (Race is { WinnerDetermined: false } && !IsCutOff) yield return null;
        ShowWinner();
    }

    private void ShowWinner()
    {
        // Where only the services know, the result may have come first.
        if (Race is not { RaceState: EnRaceState.Finished } race) return;
        var hasWon = race.MultiplayerWinner == EnWinner.User;
        var isAtWheel = GameManager.IsDuel && !race.UserFinishedRace;
        var key = GameManager.IsChallenge
            ? hasWon ? "ID_LevelCompletedFinish" : "ID_LevelFailed"
            : race.OpponentLeftTheRace ? "ID_OpponentLeftRace" : hasWon ? "ID_YouWin" : IsCutOff ? "ID_YourLineBroke" : "ID_RaceOver";
        RaceTextsMain.ShowOutcome(key, isAtWheel);
        if (GameManager.IsDuel && !hasWon && !IsCutOff) RaceTextsMain.FadeOutcome();
        if (GameManager.IsDuel && race.OpponentLeftTheRace && hasWon) Timers.AfterReal(1, () =>
        {
            if (RaceTextsMain.Shown) RaceTextsMain.ShowOutcome("ID_YouWin", isAtWheel);
        }, this);
    }

    private void OnPostFinished(GameManager race)
    {
        RaceTextsMain.Shown = false;
        UpdateCurrencyTexts(true);
        if (GameManager.IsEndless) ShowEndlessResult(race);
        else if (GameManager.IsChallenge) ShowChallengeResult(race);
        else if (GameManager.IsDuel) ShowDuelResult();
        else if (GameManager.IsTutorial) EndLessons(race);
        race.UserCar?.SetLicensePlate(Registry.LicensePlate);
        NotificationMessage.Instance.RepeatCall();
    }

    private void ShowEndlessResult(GameManager race)
    {
        if (!m_MultiplierOffer.IsMadeFor(race, race.Score))
        {
            SinglePanel.OpenPanel(1, true);
            return;
        }

        SinglePanel.ClosePanel();
        OfferMultiplier("endless", race.BookedResult!.balanceChange);
    }

    private void ShowChallengeResult(GameManager race)
    {
        HUDPanel.ChallengePanel.AnimateFinish();
        if (race is { MultiplayerWinner: EnWinner.User, BookedResult: { LevelReward.EarnedCO: > 0, balanceChange: var amount } }
            && m_MultiplierOffer.IsMadeFor(race, amount))
            OfferMultiplier("singleChallenge", amount);
        else
            ChallengeResultPanel.UpdatePanel(true, 1);
    }

    private void ShowDuelResult()
    {
        HUDPanel.MultiplayerPanel.AnimateFinish();
        if (!MultiplayerManager.IsPlayerConnected || !MultiplayerManager.IsOpponentConnected) MultiResultPanel.OpponentDisconnected();
        MultiResultPanel.UpdatePanel(true);
        if (OnlineServicePF.RaceFinishedAdDelay is >= 0 and var delay)
            Timers.AfterReal(delay, ShowAdvert, this);
    }

    /// <summary>Shows an advert, after a new level and a prize were shown.</summary>
    private void ShowAdvert() => OnlineServicePF.WaitForValue(() => !Alive || !(LevelUpPanel.Shown || MultiResultPanel.ClaimPrizePanel.Shown), () =>
    {
        if (Alive) AdManager.Instance.ShowInterstitial();
    });

    private void OnParticipantDisconnected(MultiplayerParticipant? participant) => MultiResultPanel.OpponentDisconnected();

    private void EndLessons(GameManager race)
    {
        if (Registry.TutorialStep == TutorialStep.Initial) Registry.TutorialStep = TutorialStep.LobbyMission;
        TutorialSinglePanel.OpenPanel();
        Money.Fly(true, TutorialSinglePanel.CoinsText, race.SessionTotalMoney);
        TutorialPanel.ProgressTutorial();
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.tutorialrace_end);
    }

    /// <summary>
    /// The race's coins fly when its result has told them, and an offer of fuel may show the balance before. A result that had to wait
    /// for the connection comes when the counters are in sight already.
    /// </summary>
    private void OnResultCounted(UpdateScoreResult result)
    {
        if (Race?.RaceState == EnRaceState.PostFinished) UpdateOnlineServiceMoney();
        else if (result == Race?.BookedResult && !GameManager.IsDuel) Money.Expect(result.balanceChange);
    }

    /// <summary>Writes on the road that the opponent's car is still to come.</summary>
    private void OnGetLoadingCarPos(Vector3 pos)
    {
        m_LoadingCarUI = Object.Scene!.Add("LoadingCar");
        // For the camera that looks back at both cars from above, and past the player's driver.
        m_LoadingCarUI.SetPlace(pos + new Vector3(0, 0.05f, 2.2f), Maths.LookRotation(-Vector3.UnitY, -Vector3.UnitZ));
        m_LoadingCarUI.Add<WorldText>(text =>
            (text.Text, text.Height, text.MostWidth, text.IsPoster) = ($"{Localization.Localize("ID_Loading", GuiLocalize.CaseType.AllUpper)}...", 0.9f, 2.6f, true));
    }

    private void OnOpponentCarCreated() => m_LoadingCarUI?.Destroy();

    private void BreakGlass() => BrokenGlass.Break(Race!.BlowSide);

    private void MendGlass() => BrokenGlass.Shown = false;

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

    private static void EndRun() => Race?.EndRun();

    /// <summary>Who has left the settings by then may be driving, or be asked something else. A notice would cover that.</summary>
    private void OnTransactionsRestored(int count)
    {
        var answer = IAPManager.TellRestored(count);
        if (!SettingsPanel.IsOpen) Tell(answer);
        else ApprovePanel.Show(
            Localization.Localize(answer), Localization.Localize("ID_RestorePurchases"), ApprovePanel.ApprovePanelType.OK,
            approveText: Localization.Localize("ID_Ok"));
    }

    private void OnRewardRefused()
    {
        if (AdManager.Instance.LastRewardType == RewardType.RaceMultiplier) MultiplierPanel.OnClosePressed();
        Tell("ID_RewardRefused");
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
                race.FinishGame();
                break;
        }
    }
}
