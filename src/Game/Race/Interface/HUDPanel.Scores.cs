/*
 * Shows the score and the gains that lead to it. The event handlers start animations, while
 * ShowCombo and ShowOpposingLane copy the race's current values at each call. Animations keep
 * their tween in a field, so that a new run can kill the old one; two tweens would pull at the
 * same label. For the opposing lane, m_OppositeLeft tells ShowOpposingLane whether the player is
 * out of the lane, and SlideOpposingLane resets the panel's points whenever it comes or goes.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>The score, and the points that fly into it: overtakes, combos and the opposing lane.</summary>
public sealed partial class HUDPanel
{
    private static readonly Vector2 m_ComboTotalStart = new(979.5779f, -90.29985f);
    private static readonly Color m_OvertakeColor = new(242, 227, 20, 210);
    private static readonly Color m_NitroOvertakeColor = new(4, 156, 45, 210);

    /// <summary>
    /// What the count has reached. It lags behind Race.Score and is set equal to it when CountUp
    /// ends.
    /// </summary>
    private int m_ScoreShown;
    /// <summary>
    /// True from OnOpposingLaneLeft until OnOpposingLaneEntered; meanwhile the bar shows the time
    /// left and the points stand still.
    /// </summary>
    private bool m_OppositeLeft;
    private Tween? m_ComboSequence;
    private Tween? m_ComboFinishedSequence;
    private Tween? m_ExclamationSequence;
    private Tween? m_OpposingComboFinishedSequence;
    private Tween? m_OpposingSlide;

    public NumberLabel ScoreText { get; private set; } = null!;

    public Element ComboMain { get; private set; } = null!;

    public Ring ComboProgress { get; private set; } = null!;

    public NumberLabel ComboMultiplierText { get; private set; } = null!;

    public NumberLabel ComboTotalScoreText { get; private set; } = null!;

    /// <summary>The points of one overtake.</summary>
    public NumberLabel ComboText { get; private set; } = null!;

    public NumberLabel ComboFinishedText { get; private set; } = null!;

    public Element OpposingLaneMain { get; private set; } = null!;

    public ProgressBar OpposingLaneProgress { get; private set; } = null!;

    public NumberLabel OpposingLaneDurationText { get; private set; } = null!;

    public NumberLabel OpposingComboScoreText { get; private set; } = null!;

    public NumberLabel FloatingScoreText { get; private set; } = null!;

    public Element ExclamationMark { get; private set; } = null!;

    /// <summary>Lets the shown score run after the real one; the larger the gain, the larger its steps.</summary>
    private void OnScoreChanged(int score)
    {
        if (Running) StartRoutine(CountUp(score));
    }

    private IEnumerator<Wait?> CountUp(int score)
    {
        // Race.Score is read anew on each pass, so gains during the count are included, and the
        // loop ends if the race goes away.
        while (Race is { } race && m_ScoreShown < race.Score)
        {
            var gap = race.Score - m_ScoreShown;
            // The step depends on the gap and on the score passed in. With a score of 120 and
            // nothing shown yet, the gap of 120 adds 25, the gap of 95 then adds 61, and the last
            // 34 go one by one, 0.02 seconds apart.
            m_ScoreShown += gap >= 100 ? score / 5 + 1 : gap >= 50 ? score / 2 + 1 : 1;
            // A step may overshoot, so the label is capped at the real score; the assignment after
            // the loop brings m_ScoreShown back as well.
            ScoreText.Value = Math.Min(m_ScoreShown, race.Score);
            yield return Wait.Seconds(0.02f);
        }

        if (Race != null) ScoreText.Value = m_ScoreShown = Race.Score;
    }

    private void ShowCombo()
    {
        if (Race is not { } race) return;
        var remaining = race.ComboRemainingTimeNormalized;
        ComboMain.Shown = race.CurrentCombo > 0 && remaining > 0;
        if (!ComboMain.Shown) return;
        // Whole steps spare drawing a change that nobody sees.
        ComboProgress.Value = MathF.Round(remaining * 90) / 90;
        ComboMultiplierText.Value = race.CurrentCombo;
        ComboTotalScoreText.Value = race.TotalCurrentComboScore;
    }

    private void OnOverTook(bool isLeft)
    {
        // An overtake within the 2.7 seconds of the last one restarts the label; otherwise the old
        // fade would go on and hide the new points.
        m_ComboSequence?.Kill();
        ComboText.Shown = true;
        ComboText.Color = UserCar?.NitroInput > 0 ? m_NitroOvertakeColor : m_OvertakeColor;
        ComboText.Value = Race!.LastOvertookScore;
        ComboText.Position = new Vector2(isLeft ? -400 : 400, -20);
        (ComboText.Scale, ComboText.Alpha) = (Vector2.One, 1);
        m_ComboSequence = new Sequence()
            .Append(ComboText.MoveYTo(200, 2.7f))
            .Join(ComboText.FadeTo(0, 2.7f))
            .Join(ComboText.ScaleTo(1.6f, 2.7f))
            .OnCompleted(() => ComboText.Shown = false);
        ShowOvertakesToGo();
    }

    private void OnComboFinished()
    {
        ComboFinishedText.Value = Race!.TotalCurrentComboScore;
        FlyToScore(ref m_ComboFinishedSequence, ComboFinishedText, m_ComboTotalStart, new Vector2(134, -67));
    }

    /// <summary>
    /// The panel rests at 73 and comes into view at -73, each way in half a second.
    /// </summary>
    private void OnOpposingLaneStarted() => SlideOpposingLane(-73);

    private void OnOpposingLaneFinished()
    {
        // Has to come before FlyToScore: it puts FloatingScoreText back at its place in the panel,
        // and that position is the start of the flight.
        SlideOpposingLane(73);
        if (Race is not { LastTotalCurrentOpposingLaneScore: > 0 and var score }) return;
        FloatingScoreText.Value = score;
        OpposingComboScoreText.Shown = false;
        FlyToScore(ref m_OpposingComboFinishedSequence, FloatingScoreText, FloatingScoreText.Position, new Vector2(-134, -186));
    }

    private void OnOpposingLaneEntered()
    {
        m_OppositeLeft = false;
        ExclamationMark.Shown = false;
        ExclamationMark.Scale = Vector2.One;
    }

    /// <summary>The player has some moments to come back before the lane's points are settled.</summary>
    private void OnOpposingLaneLeft()
    {
        m_OppositeLeft = true;
        ExclamationMark.Shown = true;
        ExclamationMark.Scale = Vector2.One;
        m_ExclamationSequence?.Kill();
        // The tween is kept because the pulsing has no end of its own; SlideOpposingLane or the
        // next leaving kills it.
        m_ExclamationSequence = ExclamationMark.ScaleTo(1.3f, 0.4f).Loop(-1, LoopKind.Yoyo);
    }

    private void ShowOpposingLane()
    {
        // 72.9 lies just short of the resting place at 73, so a panel out of view isn't updated,
        // but a sliding one is.
        if (Race is not { } race || OpposingLaneMain.Y > 72.9f) return;
        // The label takes tenths and has one decimal: 3.27 seconds become 33 and read 3.3s.
        OpposingLaneDurationText.Value = (long)MathF.Round(race.OpposingLaneDuration * 10);
        // The bar is full in the lane. After leaving, it shows the remaining time in hundredths,
        // so 0.456 becomes 0.46.
        OpposingLaneProgress.Value = m_OppositeLeft ? MathF.Round(race.OpposingThresholdRemainingTimeNormalized * 100) / 100 : 1;
        if (m_OppositeLeft) return;
        OpposingComboScoreText.Value = race.TotalCurrentOpposingLaneScore;
        FloatingScoreText.Value = race.TotalCurrentOpposingLaneScore;
    }

    /// <summary>
    /// Shared by both directions: it stops the pulsing and any flight and puts the points back, so
    /// that a new run doesn't inherit a label halfway through its flight.
    /// </summary>
    private void SlideOpposingLane(float y)
    {
        m_ExclamationSequence?.Kill();
        ExclamationMark.Shown = false;
        m_OpposingComboFinishedSequence?.Kill();
        (FloatingScoreText.Position, FloatingScoreText.Scale, FloatingScoreText.Shown) = (new Vector2(125, -47), Vector2.One, false);
        OpposingComboScoreText.Shown = true;
        m_OpposingSlide?.Kill();
        m_OpposingSlide = OpposingLaneMain.MoveYTo(y, 0.5f);
    }

    /// <summary>
    /// Takes the field by ref, so that it can kill the previous flight and store the new one for
    /// the next call. The points move and grow to 1.8 for half a second, then hide.
    /// </summary>
    private static void FlyToScore(ref Tween? running, NumberLabel points, Vector2 from, Vector2 to)
    {
        running?.Kill();
        (points.Position, points.Scale, points.Shown) = (from, Vector2.One, true);
        running = new Sequence()
            .Append(points.MoveTo(to, 0.5f))
            .Join(points.ScaleTo(1.8f, 0.5f))
            .OnCompleted(() => points.Shown = false);
    }

    /// <summary>
    /// The labels are assigned only as the sequence is enumerated, so no event may arrive before
    /// that.
    /// </summary>
    private IEnumerable<Element> CreateScores()
    {
        yield return Caption("ID_Score", Anchor.TopLeft, new Vector2(64, -36));
        yield return ScoreText = new NumberLabel
        {
            Dock = Anchor.TopLeft, Position = new Vector2(60, -62), Size = new Vector2(400, 72), FontSize = TextSize.Title,
        };
        yield return ComboMain = new Element
        {
            Anchor = Anchor.Top, Position = new Vector2(-12, -86), Size = new Vector2(106), Shown = false,
            Children =
            [
                ComboProgress = new Ring { Anchor = Anchor.Fill, Size = Vector2.Zero },
                ComboMultiplierText = new NumberLabel
                {
                    Anchor = Anchor.Fill, FontSize = TextSize.Balance, Suffix = "X", Align = TextAlign.Center,
                },
                Caption("ID_Combo", Anchor.Left, new Vector2(126, 18)),
                ComboTotalScoreText = new NumberLabel
                {
                    Dock = Anchor.Left, Position = new Vector2(122, -14), Size = new Vector2(200, 50), Prefix = "+",
                },
            ],
        };
        yield return ComboText = new NumberLabel
        {
            Size = new Vector2(300, 90), FontSize = TextSize.Title, Align = TextAlign.Center, Prefix = "+", Outline = 5, Shown = false,
        };
        yield return ComboFinishedText = new NumberLabel
        {
            Anchor = Anchor.TopLeft, Size = new Vector2(200, 60), Align = TextAlign.Center, Prefix = "+", Outline = 3, Shown = false,
        };
        yield return OpposingLaneMain = CreateOpposingLane();
    }

    /// <summary>
    /// The y of 73 equals the target for sliding out, so the panel starts out of view. If it
    /// changes, the limit in ShowOpposingLane has to follow.
    /// </summary>
    private Element CreateOpposingLane() => new Plate
    {
        Anchor = Anchor.TopLeft, Position = new Vector2(639, 73), Size = new Vector2(338, 104), IsGlass = true,
        Children =
        [
            new Image { Anchor = Anchor.Left, X = 42, Size = new Vector2(42), Icon = Icons.OpposingLane, Color = Palette.Gold },
            Caption("ID_OpposingLane", Anchor.TopLeft, new Vector2(78, -12)),
            OpposingComboScoreText = new NumberLabel
            {
                Dock = Anchor.TopLeft, Position = new Vector2(76, -40), Size = new Vector2(150, 44), FontSize = 38,
            },
            FloatingScoreText = new NumberLabel
            {
                Anchor = Anchor.TopLeft, Size = new Vector2(150, 44), FontSize = 38, Align = TextAlign.Center, Shown = false,
            },
            OpposingLaneDurationText = new NumberLabel
            {
                Dock = Anchor.TopRight, Position = new Vector2(-18, -40), Size = new Vector2(130, 44), FontSize = 38,
                Align = TextAlign.Right,
                Decimals = 1, Suffix = "s", Color = Palette.Gold,
            },
            OpposingLaneProgress = new ProgressBar
            {
                Anchor = Anchor.AlongBottom, Y = 10, Size = new Vector2(-32, 5), Color = Palette.Gold, Value = 1,
            },
            ExclamationMark = new Image
            {
                Anchor = Anchor.Right, X = 34, Size = new Vector2(46), Icon = Icons.Warn, Color = Palette.Gold, Shown = false,
            },
        ],
    };
}
