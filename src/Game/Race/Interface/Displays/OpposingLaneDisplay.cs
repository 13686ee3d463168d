/*
 * Slides a panel in when the race reports that driving in the opposing lane has started, and out
 * again when it has finished. In between, entering and leaving the lane switch m_OppositeLeft,
 * which decides in Show whether the points are refreshed or the bar counts down the time left to
 * return. Events drive the movement and the warning, while the figures are polled.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>Shows the points for driving against the traffic while the player does so.</summary>
public sealed class OpposingLaneDisplay : RaceDisplay
{
    private const float Inside = -73;
    private const float Outside = 73;

    /// <summary>
    /// Both places are relative to the panel, which itself moves to Outside in the same half
    /// second. A change to the slide's way or time therefore also bends the flight of the points.
    /// </summary>
    private static readonly Vector2 m_PointsStart = new(125, -47);
    private static readonly Vector2 m_Score = new(-134, -186);

    /// <summary>
    /// True from OnLaneLeft until OnLaneEntered.
    /// </summary>
    private bool m_OppositeLeft;
    private Tween? m_ExclamationSequence;
    private Tween? m_Slide;

    public OpposingLaneDisplay()
    {
        (Anchor, Position, Size) = (Anchor.TopLeft, new Vector2(639, Outside), new Vector2(338, 104));
        Children =
        [
            new Plate { Anchor = Anchor.Fill, IsGlass = true },
            new Image { Anchor = Anchor.Left, X = 42, Size = new Vector2(42), Icon = Icons.OpposingLane, Color = Palette.Gold },
            new ReadoutTitle("ID_OpposingLane") { Dock = Anchor.TopLeft, Position = new Vector2(78, -12) },
            OpposingComboScoreText = new NumberLabel
            {
                Dock = Anchor.TopLeft, Position = new Vector2(76, -40), Size = new Vector2(150, 44), FontSize = 38,
            },
            FloatingScoreText = new FlyingPoints
            {
                Anchor = Anchor.TopLeft, Size = new Vector2(150, 44), FontSize = 38, Align = TextAlign.Center,
            },
            OpposingLaneDurationText = new NumberLabel
            {
                Dock = Anchor.TopRight, Position = new Vector2(-18, -40), Size = new Vector2(130, 44), FontSize = 38,
                Align = TextAlign.Right, Decimals = 1, Color = Palette.Gold,
            },
            OpposingLaneProgress = new ProgressBar
            {
                Anchor = Anchor.AlongBottom, Y = 10, Size = new Vector2(-32, 5), Color = Palette.Gold, Value = 1,
            },
            ExclamationMark = new Image
            {
                Anchor = Anchor.Right, X = 34, Size = new Vector2(46), Icon = Icons.Warn, Color = Palette.Gold, Shown = false,
            },
        ];
    }

    public ProgressBar OpposingLaneProgress { get; }

    public NumberLabel OpposingLaneDurationText { get; }

    public NumberLabel OpposingComboScoreText { get; }

    public FlyingPoints FloatingScoreText { get; }

    public Element ExclamationMark { get; }

    protected override void Listen(GameManager race)
    {
        race.OpposingLaneStarted += OnLaneStarted;
        race.OpposingLaneFinished += OnLaneFinished;
        race.OpposingLaneEntered += OnLaneEntered;
        race.OpposingLaneLeft += OnLaneLeft;
    }

    protected override void Show(GameManager race)
    {
        // After the end it slides away with its last figures.
        if (race.OpposingLaneDuration <= 0) return;
        // Whole tenths for a label with one decimal: 4.27 seconds become 43 and read 4.3.
        OpposingLaneDurationText.Value = (long)MathF.Round(race.OpposingLaneDuration * 10);
        // The bar is full in the lane. Outside it, the remaining share is rounded to hundredths,
        // so that tiny changes don't alter the value.
        OpposingLaneProgress.Value = m_OppositeLeft ? MathF.Round(race.OpposingThresholdRemainingTimeNormalized * 100) / 100 : 1;
        // The points stand still while the player is out of the lane.
        if (!m_OppositeLeft) OpposingComboScoreText.Value = race.TotalCurrentOpposingLaneScore;
    }

    private void OnLaneStarted()
    {
        // Looked up at each start, so it follows the language in use at that time.
        OpposingLaneDurationText.Suffix = Localization.Localize("ID_Seconds_Abbr");
        Slide(Inside);
    }

    private void OnLaneFinished()
    {
        // This has to come first: Slide stops the flying points and shows the score label, which
        // would undo the lines below.
        Slide(Outside);
        // Without a race or points nothing flies, and the panel leaves with its score label still
        // visible.
        if (Race is not { LastTotalCurrentOpposingLaneScore: > 0 and var score }) return;
        OpposingComboScoreText.Shown = false;
        FloatingScoreText.Fly(score, m_PointsStart, m_Score);
    }

    private void OnLaneEntered()
    {
        m_OppositeLeft = false;
        StopWarning();
    }

    /// <summary>The player has some moments to come back before the lane's points are settled.</summary>
    private void OnLaneLeft()
    {
        m_OppositeLeft = true;
        // Ends a pulse that may still run. The field holds just one, and an endless loop that was
        // overwritten there could no longer be stopped.
        StopWarning();
        ExclamationMark.Shown = true;
        // Pulses between normal size and 1.3 times that, without end, until StopWarning kills it.
        m_ExclamationSequence = ExclamationMark.ScaleTo(1.3f, 0.4f).Loop(-1, LoopKind.Yoyo);
    }

    private void Slide(float y)
    {
        // Both directions begin from the same state: no warning, no flying points and a visible
        // score label, which the previous finish may have hidden.
        StopWarning();
        FloatingScoreText.Stop();
        OpposingComboScoreText.Shown = true;
        m_Slide?.Kill();
        m_Slide = this.MoveYTo(y, 0.5f);
    }

    private void StopWarning()
    {
        // The kill can come in the middle of a pulse, so the scale is set back for the next
        // warning.
        m_ExclamationSequence?.Kill();
        (ExclamationMark.Shown, ExclamationMark.Scale) = (false, Vector2.One);
    }
}
