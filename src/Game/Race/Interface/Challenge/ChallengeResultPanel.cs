/*
 * Shows how a challenge ended, what it paid and the ladder of levels, and leads on to the next
 * one. UpdatePanel opens it: if the services have booked the result, outcome and earnings appear
 * together, otherwise the outcome comes from the race itself and UpdateScoreFinished adds the
 * earnings later. Raced is the level just driven and Next the one to play, and texts, ladder and
 * button derive from these two. While the panel lives, OnFrame keeps the button in step with the
 * download of the next map.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Progression;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>The result of a challenge: passed or not, what it paid, and where the player stands on the ladder.</summary>
public sealed class ChallengeResultPanel : ResultPanel
{
    private const int FramesBetweenLooks = 10;

    /// <summary>The ladder takes more room than the results of other races.</summary>
    private const float LeastHeight = 1070;

    private static readonly Color m_SuccessColor = new(4, 229, 71);
    /// <summary>
    /// Tints only the edge; the title of a failed level stays chalk.
    /// </summary>
    private static readonly Color m_FailureColor = new(173, 3, 39);

    private readonly List<ChallengeModeItem> m_ChallengeModeItems = [];
    private readonly CoinTotal m_Total;
    /// <summary>
    /// Kept from UpdatePanel, since the services' answer may arrive later and its coins must be
    /// multiplied too.
    /// </summary>
    private int m_Multiplier = 1;
    /// <summary>
    /// Kept from ShowOutcome for ShowWayOn, which rewrites the button's text long after the outcome
    /// was shown.
    /// </summary>
    private bool m_HasWon;

    public ChallengeResultPanel() : base(LeastHeight)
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
                        Size = new Vector2(900, 290), Clips = true,
                        Children = [Content = new Element { Dock = Anchor.Left, Size = new Vector2(0, 250) }],
                    },
                    EarningsRect = new Column
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -500), Shown = false,
                        Children =
                        [
                            Reward = new ResultRow(Icons.Gift, "ID_Reward"),
                            Goods = new ResultRow(Icons.Gift, "ID_Reward"),
                            Overtakes = new ResultRow(Icons.Overtake, "ID_Overtakes"),
                            new Image { Size = new Vector2(ContentWidth, 2), Color = Palette.Chalk.WithAlpha(0.2f) },
                            m_Total = new CoinTotal(),
                        ],
                    },
                    Experience = new CountingLabel
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(Left + ContentWidth - 200, 222), Size = new Vector2(200, 40), Format = "+{0}",
                        FontSize = TextSize.Row, Weight = FontWeight.ExtraBold, Leans = true, Color = Palette.Green, Align = TextAlign.Right, Shown = false,
                    },
                ],
            },
        ];
    }

    /// <summary>The ladder's levels side by side.</summary>
    public Element Content { get; }

    /// <summary>
    /// Stays hidden until ShowEarnings has amounts, as the outcome can be on screen before them.
    /// </summary>
    public Element EarningsRect { get; }

    /// <summary>What the level itself pays, once.</summary>
    public ResultRow Reward { get; }

    /// <summary>What a level pays that brings no coins.</summary>
    public ResultRow Goods { get; }

    public ResultRow Overtakes { get; }

    public CountingLabel Experience { get; }

    public CountingLabel CashText => m_Total.Amount;

    /// <summary>The level of this race, from 0.</summary>
    private static int Raced => GameManager.CurrentChallengeModeLevelIndex;

    private static int Next => OnlineServicePF.NextChallengeLevel;

    /// <summary>The road of the level to play next, if there is one.</summary>
    private MapItem? NextMap => Next < m_ChallengeModeItems.Count
        ? MapRepository.Instance.GetMapInfo(GameManager.ChallengeModeLevelsData.Levels[Next].MapId)
        : null;

    public void UpdatePanel(bool isVisible, int multiplier)
    {
        m_Multiplier = multiplier;
        // Has to precede UpdateScoreFinished below, which leaves out the counting and the rewards
        // while the panel is hidden.
        Shown = isVisible;
        // Built on the first call that finds rewards and levels, and before ShowOutcome, which
        // marks the items.
        if (m_ChallengeModeItems.Count == 0) CreateLadder();
        if (isVisible)
        {
            ShowPlayer();
            Focus.Suggest(RetryButton);
            if (GameManager.Instance is { BookedResult: { } result }) UpdateScoreFinished(result);
            else ShowOutcome(GameManager.Instance?.MultiplayerWinner == EnWinner.User);
            // Who presses for nitro, or to shorten the film at the finish, doesn't mean the next race.
            HastyPresses.Ignore(SecondsToSee);
        }

        m_ChallengeModeItems.ElementAtOrDefault(Next)?.ChangeSelected();
    }

    public override void OnRetryPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        // Without a next map a press only clicks. A map that isn't ready is downloaded first, and
        // the player has to press again to start.
        if (NextMap is not { } map) return;
        if (map.Ready) IngameUI.Instance!.AskForFuel(GoOn);
        else MapRepository.Instance.Download(map.Name, loadToMemory: true);
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks == 0) ShowWayOn();
    }

    /// <summary>Until then this result is about its own level, however often the player asks for the next one.</summary>
    private static void GoOn()
    {
        GameManager.CurrentChallengeModeLevelIndex = Next;
        IngameUI.Instance!.RestartRace();
    }

    /// <summary>Enables the button only if there is a next map and it isn't being downloaded.</summary>
    private void ShowWayOn()
    {
        // Null if there is no next map, if it is ready, or if it is missing but reports no
        // progress. In the last case the button stays usable, so that a press can request the
        // download again.
        var progress = NextMap is { Ready: false } map ? map.Progress : null;
        RetryButton.Usable = NextMap != null && progress == null;
        RetryButton.Text = progress is { } share ? Utility.TellShare(share) : Localization.Localize(m_HasWon ? "ID_Next" : "ID_Retry", GuiLocalize.CaseType.AllUpper);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // The event is static and outlives the panel, so OnDestroyed must unsubscribe; a handler
        // left behind would keep the panel in memory and still be called.
        OnlineServicePF.UpdateScoreFinished += UpdateScoreFinished;
    }

    protected override void OnDestroyed() => OnlineServicePF.UpdateScoreFinished -= UpdateScoreFinished;

    private void CreateLadder()
    {
        var rewards = OnlineServicePF.GetChallengeRewardsViewForUI();
        // Only levels that also have a reward get an item: 12 rewards and 10 levels make 10 items.
        // NextMap relies on this when it checks Next against the items and then indexes the
        // levels.
        var count = Math.Min(rewards.Count, GameManager.ChallengeModeLevelsData.Levels.Count);
        for (var i = 0; i < count; i++)
        {
            // Items stand at 0.5, 1.5, 2.5 steps and so on, so ShowLadder brings level n to the
            // same spot by moving Content n steps to the left.
            m_ChallengeModeItems.Add(Content.Add(new ChallengeModeItem(i, rewards[i])
            {
                Anchor = Anchor.Left, X = (i + 0.5f) * ChallengeModeItem.Step,
            }));
        }
    }

    private void UpdateScoreFinished(UpdateScoreResult result)
    {
        // Races without a connection are answered late, perhaps while the player looks at this one.
        if (result != GameManager.Instance?.BookedResult) return;
        var hasWon = result.Winner == EnWinner.User;
        ShowOutcome(hasWon);
        ShowEarnings(result);
        // If the answer comes before the panel opens, the texts are filled in but nothing counts
        // or flies yet; UpdatePanel then calls this again with the booked result.
        if (!Shown) return;
        foreach (var number in (CountingLabel[])[Reward.Amount, Overtakes.Amount, CashText, Experience]) number.Count();
        IngameUI.Instance?.Animate(true, m_Total.Sign, m_Multiplier * result.balanceChange);
        if (result.LevelReward is { } paid) TakeReward(paid);
        CelebrateLevel();
    }

    /// <summary>
    /// The level's coins are already part of balanceChange, which the caller animates, so only the
    /// diamonds fly from here, out of the raced level's item. A level that pays neither is not
    /// reported.
    /// </summary>
    private void TakeReward(ProcessedTitleDailyReward paid)
    {
        if (paid.EarnedDI > 0) IngameUI.Instance?.Animate(false, m_ChallengeModeItems[Raced], paid.EarnedDI);
        if (paid.EarnedCO + paid.EarnedDI > 0)
            Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.SingleChallenge, paid.EarnedCO, paid.EarnedDI, isFinalDif: false);
    }

    /// <summary>Opens without a connection; the rewards follow with the services' answer.</summary>
    private void ShowOutcome(bool hasWon)
    {
        ShowLadder(hasWon);
        ResultText.Localized(hasWon ? "ID_LevelCompleted" : "ID_LevelFailed", GuiLocalize.CaseType.AllUpper, Raced + 1);
        ResultText.Color = hasWon ? m_SuccessColor : Palette.Chalk;
        MainBG.EdgeColor = hasWon ? m_SuccessColor : m_FailureColor;
        m_HasWon = hasWon;
        RetryButton.Icon = hasWon ? Icons.Forward : Icons.Retry;
        if (hasWon) RememberKind();
        // Download the next map while the player looks at the result.
        if (NextMap is { } next) MapRepository.Instance.Download(next.Name, loadToMemory: true);
        else Focus.Suggest(GarageButton);
        // Updates the button at once instead of within ten frames. It needs m_HasWon from above
        // and comes after the download request, so that progress can show.
        ShowWayOn();
    }

    private void ShowEarnings(UpdateScoreResult result)
    {
        EarningsRect.Shown = Experience.Shown = true;
        var paid = result.LevelReward ?? new ProcessedTitleDailyReward();
        var reward = paid.EarnedCO;
        Reward.Shown = reward > 0;
        Reward.Amount.Value = m_Multiplier * reward;
        // Coins alone fill the Reward row under the level's number. With goods as well, their
        // names replace that title. Goods alone take the Goods row, and without either both rows
        // stay hidden.
        var goods = NameGoods(paid);
        Goods.Deed.Localized("ID_ChallengeX", values: Raced + 1);
        // Both at once share a row: there is no room for another.
        (Goods.Shown, Goods.Amount.Text) = (goods.Length > 0 && reward == 0, goods);
        if (goods.Length > 0) Reward.Deed.Text = goods;
        else Reward.Deed.Localized("ID_ChallengeX", values: Raced + 1);
        Overtakes.Deed.Text = $"{GameManager.Instance?.TotalOvertakes ?? 0}\u00D7";
        // Whatever the level itself didn't pay counts as overtakes, so the rows add up to the
        // total. With a multiplier of 2, a balanceChange of 500 and a reward of 300, they show 600
        // and 400, and the total 1000.
        Overtakes.Amount.Value = m_Multiplier * (result.balanceChange - reward);
        CashText.Value = m_Multiplier * result.balanceChange;
        // Unlike the coins, experience is not multiplied.
        Experience.Value = result.xp;
        ShowExperience(result.xp);
    }

    /// <summary>
    /// Can run twice for one race, first for the outcome and again with the services' answer, so
    /// each run updates every item before marking it.
    /// </summary>
    private void ShowLadder(bool hasWon)
    {
        // After a win on index 4, items 0 to 3 are marked plainly and item 4 separately below with
        // true. After a loss, everything before Next counts as done, and the ladder moves to Next.
        var lastFinished = hasWon ? Raced : Next;
        for (var i = 0; i < m_ChallengeModeItems.Count; i++)
        {
            m_ChallengeModeItems[i].UpdatePanel();
            if (i < lastFinished) m_ChallengeModeItems[i].MakeDone(false);
        }

        Content.X = -ChallengeModeItem.Step * lastFinished;
        if (hasWon) m_ChallengeModeItems.ElementAtOrDefault(Raced)?.MakeDone(true);
        m_ChallengeModeItems.ElementAtOrDefault(Next)?.ChangeSelected();
    }

    /// <summary>The rewards other than coins.</summary>
    private static string NameGoods(ProcessedTitleDailyReward paid)
    {
        // ConvertAll makes a new list, so adding fuel and diamonds leaves EarnedItems alone. With
        // nothing to name the result is empty, which ShowEarnings takes as no goods.
        var goods = paid.EarnedItems.ConvertAll(RewardWords.CarTitle);
        if (paid.EarnedFuel > 0) goods.Add($"{TextPictures.Fuel} {paid.EarnedFuel}");
        if (paid.EarnedDI > 0) goods.Add($"{TextPictures.Diamond} {paid.EarnedDI}");
        return string.Join("  ", goods);
    }

    /// <summary>Remembers that this kind was explained, so that its next level has a shorter introduction.</summary>
    private static void RememberKind()
    {
        switch (GameManager.CurrentChallengeModeLevel.GetChallengeLevelType())
        {
            case ChallengeLevelType.TimeTrial: Registry.TimeTrialInfoShown = true; break;
            case ChallengeLevelType.NoCrash: Registry.CrashInfoShown = true; break;
            case ChallengeLevelType.Overtake: Registry.OvertakeInfoShown = true; break;
        }
    }
}
