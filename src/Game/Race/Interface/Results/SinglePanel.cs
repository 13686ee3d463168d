using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;
using Duneshift.Game.Menus;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>The result of an endless race: its coins by source, the score, and the way to the next try.</summary>
public sealed partial class SinglePanel : ResultPanel
{
    /// <summary>Rows wait here, outside the screen, for their turn.</summary>
    private const float RowStart = -900;

    private int m_Multiplier = 1;
    private bool m_isExpEarned;
    private bool m_AnalyticsSent;
    private Tween? m_FinishSequence;

    public void OpenPanel(int multiplier, bool processEarnings)
    {
        m_Multiplier = multiplier;
        Shown = true;
        CheckItems();
        ShowPlayer();
        if (processEarnings) ShowEarnings();
    }

    public void ClosePanel() => Shown = false;

    public override void OnRetryPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        if (OnlineServicePF.IsLoggedIn() && OnlineServicePF.Fuel.CurrentFuel <= 0
            && OnlineServicePF.Fuel.GetLimitlessFuelRemainingSeconds() <= 0)
        {
            IngameUI.Instance!.GasWarningPanel.UpdatePanel(true);
            return;
        }

        ClosePanel();
        IngameUI.Instance!.RestartRace();
    }

    public void CheckItems()
    {
        if (GameManager.Instance is not { } race) return;
        var coins = EndlessCoins.Of(race.SessionTotalMoney, race.SessionOpposingLaneScore, race.SessionComboScore, race.Score);
        OpposingLaneMain.Shown = race.TotalOpposingLaneDuration > 0;
        OpposingLaneMain.Amount.Text = IngameUI.ConvertMinusString(coins.OpposingLane);
        Overtakes.Amount.Text = IngameUI.ConvertMinusString(coins.Overtakes);
        Distance.Amount.Text = IngameUI.ConvertMinusString(coins.Distance);
        TotalGoldText.Text = IngameUI.ConvertMinusString(race.SessionTotalMoney < 0 ? -1 : race.SessionTotalMoney * m_Multiplier);
        GoldFlyRect.X = -TotalGoldText.TextExtent.X - 58;
        Experience.Value.Text = $"+{race.SessionXpEarned}";
        Score.Value.Text = $"{race.Score}";
        ShowRecords();
        TakeExperience(race.SessionXpEarned);
        if (race.SessionTotalMoney <= 0 || m_AnalyticsSent) return;
        m_AnalyticsSent = true;
        Analytics.Instance.SendEndlessCoin(coins.Overtakes, coins.Distance, coins.OpposingLane);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        LevelUpPanel.UpdatePanel(OnlineServicePF.MyXp, OnlineServicePF.MyXp);
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % 10 == 0) CheckItems();
    }

    private void ShowRecords()
    {
        var isLoggedIn = OnlineServicePF.IsLoggedIn();
        ConnectInternetText.Shown = !isLoggedIn;
        Overtakes.Shown = Distance.Shown = Total.Shown = Best.Shown = Rank.Shown = LineSeperator.Shown = isLoggedIn;
        var own = OnlineServicePF.EndlessLeaderboard.MyStats;
        var isRanked = own is { Score: > 0, Position: >= 0 };
        Best.Value.Text = isRanked ? $"{own.Score}" : "-";
        Rank.Value.Text = isRanked ? $"{own.Position + 1}" : "-";
    }

    private void TakeExperience(int earned)
    {
        if (earned <= 0 || m_isExpEarned) return;
        m_isExpEarned = true;
        OnlineServicePF.MyXp += earned;
        LevelUpPanel.UpdatePanel(OnlineServicePF.MyXp - earned, OnlineServicePF.MyXp);
    }

    private void ShowEarnings()
    {
        m_FinishSequence?.Kill();
        var sequence = new Sequence();
        foreach (var row in GoldGroup.Children) SlideIn(sequence, row);
        foreach (var figure in ScoreGroup.Children) SlideIn(sequence, figure);
        sequence.AppendCallback(() =>
            IngameUI.Instance?.Animate(true, GoldFlyRect, m_Multiplier * (GameManager.Instance?.SessionTotalMoney ?? 0)));
        m_FinishSequence = sequence;
    }

    /// <summary>Each row comes from the left to where it stands.</summary>
    private static void SlideIn(Sequence sequence, Element row)
    {
        if (!row.Shown) return;
        var place = row.X;
        row.X = RowStart;
        sequence.Append(row.MoveXTo(place, 0.3f).With(Ease.OutCubic));
    }
}
