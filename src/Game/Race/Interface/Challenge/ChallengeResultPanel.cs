using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Core;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race.Interface;

/// <summary>The result of a challenge: passed or not, what it paid, and where the player stands on the ladder.</summary>
public sealed class ChallengeResultPanel : ResultPanel
{
    private const float ContentWidth = 880;

    private static readonly Color m_SuccessColor = new(4, 229, 71);
    private static readonly Color m_FailureColor = new(173, 3, 39);

    private readonly List<ChallengeModeItem> m_ChallengeModeItems = [];
    private readonly Image m_CoinSign;
    private int m_Multiplier = 1;

    public ChallengeResultPanel()
    {
        Children =
        [
            new Fitted
            {
                LeastHeight = LeastHeight,
                Children =
                [
                    new Element
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left - 20, -196),
                        Size = new Vector2(ContentWidth + 20, 290), Clips = true,
                        Children = [Content = new Element { Dock = Anchor.Left, Size = new Vector2(0, 250) }],
                    },
                    EarningsRect = new Element
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -520), Size = new Vector2(ContentWidth, 160), Shown = false,
                        Children =
                        [
                            Experience = new ResultFigure("ID_Xp", Palette.Green, "+{0}") { Dock = Anchor.Left },
                            CashText = new CountingLabel
                            {
                                Dock = Anchor.Right, Size = new Vector2(470, 150), FontSize = TextSize.Reward,
                                Weight = FontWeight.ExtraBold, Leans = true,
                                Color = Palette.Gold, Align = TextAlign.Right,
                            },
                            m_CoinSign = new Image { Anchor = Anchor.Right, Size = new Vector2(66), Icon = Icons.Coin, Color = Palette.Gold },
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>The ladder's levels side by side.</summary>
    public Element Content { get; }

    public Element EarningsRect { get; }

    public ResultFigure Experience { get; }

    public CountingLabel CashText { get; }

    private static int PlayerLevel => OnlineServicePF.ChallengeModeLevel;

    /// <summary>The coins that a level of the ladder pays.</summary>
    public static int CoinsOf(int level) =>
        OnlineServicePF.GetChallengeRewardsViewForUI().ElementAtOrDefault(level)?
            .Find(view => view is { Type: "Currency", Code: "CO" })?.Amount ?? 0;

    public void UpdatePanel(bool isVisible, int multiplier)
    {
        m_Multiplier = multiplier;
        Shown = isVisible;
        if (m_ChallengeModeItems.Count == 0) CreateLadder();
        if (isVisible)
        {
            ShowPlayer();
            // Without this race's own answer the last race's numbers would be shown.
            if (GameManager.Instance is { ResultArrived: true }) UpdateScoreFinished(OnlineServicePF.LastUpdateScoreResult);
        }

        m_ChallengeModeItems.ElementAtOrDefault(PlayerLevel)?.ChangeSelected();
    }

    public override void OnRetryPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        if (PlayerLevel >= m_ChallengeModeItems.Count) return;
        GameManager.CurrentChallengeModeLevelIndex = PlayerLevel;
        var map = GameManager.CurrentChallengeModeLevel.MapId;
        if (!MapRepository.Instance.IsMapReady(map))
        {
            MapRepository.Instance.Download(map, true);
            return;
        }

        IngameUI.Instance!.AskForFuel(IngameUI.Instance.RestartRace);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        OnlineServicePF.UpdateScoreFinished += UpdateScoreFinished;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnlineServicePF.UpdateScoreFinished -= UpdateScoreFinished;
    }

    protected override void OnFrame() => m_CoinSign.X = -CashText.TextExtent.X - 58;

    private void CreateLadder()
    {
        var rewards = OnlineServicePF.GetChallengeRewardsViewForUI();
        var count = Math.Min(rewards.Count, GameManager.ChallengeModeLevelsData.Levels.Count);
        for (var i = 0; i < count; i++)
        {
            var item = Content.Add(new ChallengeModeItem(i, rewards[i]) { Dock = Anchor.Left });
            item.X = i * ChallengeModeItem.Step;
            m_ChallengeModeItems.Add(item);
        }
    }

    private void UpdateScoreFinished(UpdateScoreResult result)
    {
        var hasWon = result.Winner == EnWinner.User;
        ShowLadder(hasWon);
        ResultText.Text = string.Format(
            null, Localization.Localize(hasWon ? "ID_LevelCompleted" : "ID_LevelFailed", GuiLocalize.CaseType.AllUpper), PlayerLevel);
        ResultText.Color = hasWon ? m_SuccessColor : Palette.Chalk;
        MainBG.EdgeColor = hasWon ? m_SuccessColor : m_FailureColor;
        RetryButton.Text = Localization.Localize(hasWon ? "ID_Next" : "ID_Retry", GuiLocalize.CaseType.AllUpper);
        RetryButton.Icon = hasWon ? Icons.Forward : Icons.Retry;
        EarningsRect.Shown = true;
        Experience.Number.Value = result.xp;
        CashText.Value = m_Multiplier * result.balanceChange;
        if (hasWon) RememberKind();
        FetchNextRoad();
        if (!Shown) return;
        Experience.Number.Count();
        CashText.Count();
        IngameUI.Instance?.Animate(true, m_CoinSign, m_Multiplier * result.balanceChange);
    }

    /// <summary>While the player looks at the result, what the next race needs may come.</summary>
    private static void FetchNextRoad()
    {
        if (GameManager.ChallengeModeLevelsData.Levels.ElementAtOrDefault(PlayerLevel) is { } next)
            MapRepository.Instance.Download(next.MapId, loadToMemory: true);
    }

    private void ShowLadder(bool hasWon)
    {
        var lastFinished = hasWon ? PlayerLevel - 1 : PlayerLevel;
        for (var i = 0; i < m_ChallengeModeItems.Count; i++)
        {
            m_ChallengeModeItems[i].UpdatePanel();
            if (i < lastFinished) m_ChallengeModeItems[i].MakeDone(false);
        }

        Content.X = -ChallengeModeItem.Step * lastFinished;
        if (hasWon) m_ChallengeModeItems.ElementAtOrDefault(PlayerLevel - 1)?.MakeDone(true);
        m_ChallengeModeItems.ElementAtOrDefault(PlayerLevel)?.ChangeSelected();
    }

    /// <summary>The next level of this kind is introduced with fewer words.</summary>
    private static void RememberKind()
    {
        switch (GameManager.ChallengeModeLevelsData.Levels.ElementAtOrDefault(PlayerLevel - 1)?.GetChallengeLevelType())
        {
            case ChallengeLevelType.TimeTrial: Registry.TimeTrialInfoShown = true; break;
            case ChallengeLevelType.NoCrash: Registry.CrashInfoShown = true; break;
            case ChallengeLevelType.Overtake: Registry.OvertakeInfoShown = true; break;
        }
    }
}
