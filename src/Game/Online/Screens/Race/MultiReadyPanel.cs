using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Store;

namespace Duneshift.Game.Online.Screens;

/// <summary>Everything between the picture of the road and "Go": who is ready, what boosts the car, and the count.</summary>
public sealed class MultiReadyPanel : Element
{
    /// <summary>After this time of waiting for the opponent, the player can leave.</summary>
    private const float SecondsUntilQuit = 5.5f;

    /// <summary>The choice of power-ups ends as the driver gets in.</summary>
    private const float SecondsWithoutDisplay = 2;

    private const float BeatSeconds = 0.3f;
    private const int FramesBetweenLooks = 10;
    private const float LowHeight = 1000;

    private static readonly Vector2 m_CountAt = new(-37, -264);

    private Tween? m_CountDownSequence;
    private double m_Opened;
    private int m_LastTime;
    private bool m_IsSingle;
    private bool m_IsPlayerRight;

    public MultiReadyPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            MainParent = new Element
            {
                // The cards leave upwards: in the middle they would cover the road and the count.
                Anchor = Anchor.Fill, Pivot = new Vector2(0.5f, 1),
                Children =
                [
                    PlayerReadyPanel = new PlayerReadyPanel(isPlayer: true) { Y = -40 }, OpponentReadyPanel = new PlayerReadyPanel(isPlayer: false) { Y = -40 },
                ],
            },
            PowerUpsPanel = new PowerUpsPanel(),
            QuitButton = new Button { Dock = Anchor.BottomRight, Position = new Vector2(-64, 72), Icon = Icons.Leave, OnClick = OnExitPressed, Shown = false }
                .Localized("ID_Leave", GuiLocalize.CaseType.AllUpper),
            CountdownText = new Label
            {
                // Its last word stands between the task above and the road.
                Pivot = new Vector2(0.5f, 0.59f), Position = m_CountAt, Size = new Vector2(900, 300), FontSize = 160, Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Center,
                Outline = 6, Scale = Vector2.Zero,
            },
        ];
    }

    public Element MainParent { get; }

    public PlayerReadyPanel PlayerReadyPanel { get; }

    public PlayerReadyPanel OpponentReadyPanel { get; }

    public PowerUpsPanel PowerUpsPanel { get; }

    public Pressable QuitButton { get; }

    public Label CountdownText { get; }

    private static IngameUI IngameUI => IngameUI.Instance!;

    /// <param name="isSingle">A challenge: there is only the count.</param>
    public void UpdatePanel(bool enabled, bool isSingle)
    {
        (m_IsSingle, Shown) = (isSingle, enabled);
        if (!enabled) return;
        (m_Opened, m_LastTime) = (Clock.Real, int.MaxValue);
        MainParent.Shown = PowerUpsPanel.Shown = !isSingle;
        if (isSingle) return;
        IngameUI.HUDPanel.Shown = false;
        m_IsPlayerRight = GameManager.Instance is { StartsLeftOfOpponent: true };
        ShowRacers();
        UpdateStats();
    }

    public void OnExitPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngameUI.GoToGarage(false);
    }

    /// <summary>Each card hangs above its racer's car. In a low window the nitro gauge, which comes before the cards go, stands beneath the corner.</summary>
    protected override void OnArrange()
    {
        var (left, right) = m_IsPlayerRight ? (OpponentReadyPanel, PlayerReadyPanel) : (PlayerReadyPanel, OpponentReadyPanel);
        (left.Anchor, left.Pivot, right.Anchor, right.Pivot) = (Anchor.TopLeft, new Vector2(0, 1), Anchor.TopRight, Vector2.One);
        (left.X, right.X) = Height < LowHeight ? (460, -208) : (64, -64);
    }

    protected override void OnFrame()
    {
        if (GameManager.Instance is not { } race) return;
        if (!m_IsSingle)
        {
            // Once both have agreed, the count is near, and the button would only flash up.
            QuitButton.Shown = MultiplayerManager.Match is { Race.OpponentBeforeCountdown: null } && Clock.Real - m_Opened > SecondsUntilQuit;
            if (Clock.Frame % FramesBetweenLooks == 0) UpdateStats();
            // Who tries the steering and then the nitro doesn't mean to buy any.
            if (DrivingAxes.IsStickPushed && Focus.Current is PowerUpButton) Focus.Set(null);
        }

        if (!race.CountdownStarted) return;
        if (!m_IsSingle && race.SecondsToStart > 0)
        {
            IngameUI.HUDPanel.Shown = race.SecondsToStart <= SecondsWithoutDisplay;
            PowerUpsPanel.Shown = !IngameUI.HUDPanel.Shown;
        }

        UpdateCounter((int)MathF.Ceiling(race.SecondsToStart));
    }

    private void ShowRacers()
    {
        var (user, opponent) = (MultiplayerManager.User, MultiplayerManager.Opponent);
        PlayerReadyPanel.UpdateRacer(user?.Name ?? default, user?.Country ?? -1, VersusCard.Photograph(user?.CustomData));
        OpponentReadyPanel.UpdateRacer(opponent?.Name ?? default, opponent?.Country ?? -1, VersusCard.Photograph(opponent?.CustomData));
    }

    private void UpdateStats()
    {
        PlayerReadyPanel.UpdateStats(
            MultiplayerManager.UserProfilePicture, OnlineServicePF.MyMultiplayerWinCount, OnlineServicePF.MyMultiplayerRaceCount, ready: true);
        OpponentReadyPanel.UpdateStats(
            MultiplayerManager.OpponentProfilePicture, MultiplayerManager.OpponentMultiplayerWinCount,
            MultiplayerManager.OpponentMultiplayerRaceCount, MultiplayerManager.OpponentIsReady);
    }

    private void UpdateCounter(int second)
    {
        if (second == m_LastTime) return;
        m_LastTime = second;
        if (second > 0)
        {
            AnimateCountdown($"{second}", animateTop: second == 1);
            if (second == 1) MainParent.ScaleTo(0, BeatSeconds);
        }
        else
        {
            AnimateCountdown(Localization.Localize("ID_Go", GuiLocalize.CaseType.AllUpper), animateTop: false);
            Timers.AfterReal(1, () => Shown = false, this);
        }
    }

    private void AnimateCountdown(string text, bool animateTop)
    {
        m_CountDownSequence?.Kill();
        (CountdownText.Text, CountdownText.Scale) = (text, Vector2.Zero);
        var sequence = new Sequence().Append(CountdownText.ScaleTo(1, BeatSeconds).With(Ease.OutQuad));
        if (animateTop) sequence.Join(CountdownText.MoveYTo(264, BeatSeconds).With(Ease.OutQuad));
        m_CountDownSequence = sequence.AppendInterval(BeatSeconds).Append(CountdownText.ScaleTo(0, BeatSeconds).With(Ease.OutQuad));
    }
}
