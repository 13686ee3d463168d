using System.Globalization;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>The result of an endless race: its coins by source, the score, and the way to the next try.</summary>
public sealed partial class SinglePanel : ResultPanel
{
    /// <summary>Rows come from outside the screen.</summary>
    private const float RowWay = 1000;

    /// <summary>The figures share a line, and none may cross those before it.</summary>
    private const float FigureWay = 70;

    private int m_Multiplier = 1;
    private bool m_AnalyticsSent;
    private int m_Score;
    private int? m_BestBefore;
    private bool m_CountsOnBoard;
    private Tween? m_FinishSequence;

    /// <summary>Whether it is a new record. Without an earlier result there is none to beat.</summary>
    private bool IsNewBest => m_CountsOnBoard && m_BestBefore > 0 && m_Score > m_BestBefore;

    /// <param name="multiplier">How often the race's coins were paid.</param>
    /// <param name="processEarnings">Whether the race's rewards are known. Until then only the title is shown.</param>
    public void OpenPanel(int multiplier, bool processEarnings)
    {
        m_Multiplier = multiplier;
        if (m_BestBefore == null) Remember();
        if (!Shown)
        {
            Shown = true;
            Focus.Suggest(RetryButton);
            // Who still presses for nitro, or to leave a video, hasn't seen it yet.
            HastyPresses.Ignore();
        }

        ShowPlayer();
        if (processEarnings) CountIn();
    }

    public void ClosePanel() => Shown = false;

    public override void OnRetryPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngameUI.Instance!.AskForFuel(IngameUI.Instance.RestartRace);
    }

    public void CheckItems()
    {
        if (GameManager.Instance is not { } race) return;
        var total = race.SessionTotalMoney < 0 ? -1 : race.SessionTotalMoney * m_Multiplier;
        var coins = EndlessCoins.Of(total, race.SessionOpposingLaneScore, race.SessionComboScore, m_Score);
        OpposingLaneMain.Shown = race.TotalOpposingLaneDuration > 0;
        OpposingLaneMain.Deed.Text = $"{race.TotalOpposingLaneDuration:0} {Localization.Localize("ID_Seconds_Abbr")}";
        Overtakes.Deed.Text = $"{race.TotalOvertakes}×";
        Distance.Deed.Text = Utility.TellDistance(race.UserCar?.DistanceM ?? 0);
        OpposingLaneMain.Amount.Value = coins.OpposingLane;
        Overtakes.Amount.Value = coins.Overtakes;
        Distance.Amount.Value = coins.Distance;
        TotalGoldText.Value = total;
        Experience.Number.Value = race.ResultArrived ? race.SessionXpEarned : -1;
        Score.Number.Value = m_Score;
        ShowRecords();
        ShowExperience(race.SessionXpEarned);
        if (race.SessionTotalMoney <= 0 || m_AnalyticsSent) return;
        m_AnalyticsSent = true;
        var earned = EndlessCoins.Of(race.SessionTotalMoney, race.SessionOpposingLaneScore, race.SessionComboScore, m_Score);
        Analytics.Instance.SendEndlessCoin(earned.Overtakes, earned.Distance, earned.OpposingLane);
    }

    protected override void OnFrame()
    {
        if (GoldGroup.Alpha == 0) return;
        if (Clock.Frame % 10 == 0) CheckItems();
    }

    /// <summary>Points that were still flying at the end reach neither the services nor the board.</summary>
    private void Remember()
    {
        (m_Score, m_BestBefore) = (GameManager.Instance?.Score ?? 0, OnlineServicePF.EndlessLeaderboard.MyStats.Score);
        // It takes no points of a race whose start the services never saw.
        m_CountsOnBoard = !GameManager.IsTestDriveMode && OnlineServicePF.Fuel.StartRaceTime != 0;
        if (!Registry.ShowFPS) return;
        var quality = QualityManager.Instance;
        FPSText.Text = string.Create(
            CultureInfo.InvariantCulture, $"Average FPS is {quality.GetAverageFPS():0.00} in {quality.GetMeasuredSeconds():0.00} secs");
    }

    private void ShowRecords()
    {
        var isLoggedIn = OnlineServicePF.IsLoggedIn();
        ConnectInternetText.Shown = !isLoggedIn;
        Overtakes.Shown = Distance.Shown = Total.Shown = Best.Shown = Rank.Shown = LineSeperator.Shown = isLoggedIn;
        var own = OnlineServicePF.EndlessLeaderboard.MyStats;
        var isRanked = own is { Score: > 0, Position: >= 0 };
        Best.Number.Value = IsNewBest ? m_Score : isRanked ? own.Score : -1;
        Rank.Number.Value = isRanked ? own.Position + 1 : -1;
    }

    /// <summary>Shows the rows one after the other, each counting up; then the coins fly to the player's balance.</summary>
    private void CountIn()
    {
        GoldGroup.Alpha = ScoreGroup.Alpha = 1;
        CheckItems();
        // Rows that were just shown or hidden would else move the waiting ones into view.
        GoldGroup.Arrange();
        ScoreGroup.Arrange();
        m_FinishSequence?.Kill();
        // The balance waits only for coins that are known by now. Later ones are in it at once.
        var coins = m_Multiplier * (GameManager.Instance?.SessionTotalMoney ?? 0);
        var sequence = new Sequence();
        foreach (var row in (ResultRow[])[OpposingLaneMain, Overtakes, Distance]) SlideIn(sequence, row, row.Amount, RowWay);
        SlideIn(sequence, LineSeperator, null, RowWay);
        SlideIn(sequence, Total, TotalGoldText, RowWay);
        foreach (var figure in (ResultFigure[])[Score, Best, Rank, Experience]) SlideIn(sequence, figure, figure.Number, FigureWay);
        sequence.AppendCallback(() =>
        {
            IngameUI.Instance?.Animate(true, GoldFlyRect, coins);
            if (IsNewBest) CelebrateBest();
            CelebrateLevel();
        });
        m_FinishSequence = sequence;
    }

    private static void SlideIn(Sequence sequence, Element row, CountingLabel? number, float way)
    {
        if (!row.Shown)
        {
            // It comes once the player is logged in, and must tell its number then.
            number?.Count();
            return;
        }

        var place = row.X;
        (row.X, row.Alpha) = (place - way, 0);
        if (number != null) sequence.AppendCallback(number.Count);
        sequence.Append(row.MoveXTo(place, 0.3f).With(Ease.OutCubic)).Join(row.FadeTo(1, 0.3f));
    }

    /// <summary>The title makes room for what matters more, and the screen turns gold.</summary>
    private void CelebrateBest()
    {
        ResultText.Localized("ID_NewBest", GuiLocalize.CaseType.AllUpper);
        ResultText.Color = Score.Number.Color = Best.Number.Color = MainBG.EdgeColor = Palette.Gold;
        foreach (var element in (Element[])[ResultText, Score.Number])
        {
            element.Scale = new Vector2(1.5f);
            element.ScaleTo(1, 0.45f).With(Ease.OutCubic);
        }

        SoundManager.Instance.Celebrate(MenuSound.NewBest);
    }
}
