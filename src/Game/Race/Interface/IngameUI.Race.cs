using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;
using Duneshift.Game.Store;

namespace Duneshift.Game.Race.Interface;

/// <summary>What is shown as the race starts, runs and ends, and after a fatal crash.</summary>
public sealed partial class IngameUI
{
    private const int ContinueSecondChanceLimit = 10;

    private int m_ContinueSecondChanceUsedCount;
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

    private void OnFlashAnimationCalled()
    {
        m_FlashTween?.Kill();
        (FlashImage.Alpha, FlashImage.Shown) = (1, true);
        m_FlashTween = FlashImage.FadeTo(0, 3).OnKilled(() => FlashImage.Shown = false);
    }

    private void ShowRaceInfo(string key, float seconds)
    {
        RaceStartInfoText.Text = Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        (RaceStartInfoText.Alpha, RaceStartInfoText.Shown, RaceOverWinLoseText.Shown, RaceTextsMain.Shown) = (1, true, false, true);
        Timers.After(seconds, () => RaceStartInfoText.FadeTo(0, 1.5f).OnCompleted(() => RaceTextsMain.Shown = false), this);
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
