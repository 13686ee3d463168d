/*
 * Shows overtaking points in three places. Show polls the race for the running combo and refreshes
 * the panel with its ring, multiplier and sum. The two event handlers start animations instead:
 * OnOverTook lets the points of a single car rise in ComboText, and OnComboFinished sends the sum
 * off through ComboFinishedText. Only the first animation is kept here, in m_ComboSequence; the
 * flying label looks after its own.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>
/// Shows the points for overtaking: for each car, for the running combo, and their sum on the way to the score.
/// </summary>
public sealed class ComboDisplay : RaceDisplay
{
    /// <summary>
    /// Start and end of the sum's flight, measured from the top left corner, where
    /// ComboFinishedText is anchored; Y is negative below the top.
    /// </summary>
    private static readonly Vector2 m_TotalStart = new(979.5779f, -90.29985f);
    private static readonly Vector2 m_Score = new(134, -67);
    private static readonly Color m_OvertakeColor = new(242, 227, 20, 210);
    private static readonly Color m_NitroOvertakeColor = new(4, 156, 45, 210);

    private Tween? m_ComboSequence;

    public ComboDisplay()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            ComboMain = new Element
            {
                Anchor = Anchor.Top, Position = new Vector2(-12, -86), Size = new Vector2(106), Shown = false,
                Children =
                [
                    ComboProgress = new Ring { Anchor = Anchor.Fill, Size = Vector2.Zero },
                    ComboMultiplierText = new NumberLabel
                    {
                        Anchor = Anchor.Fill, FontSize = TextSize.Balance, Suffix = "X", Align = TextAlign.Center,
                    },
                    new ReadoutTitle("ID_Combo") { Dock = Anchor.Left, Position = new Vector2(126, 18) },
                    ComboTotalScoreText = new NumberLabel
                    {
                        Dock = Anchor.Left, Position = new Vector2(122, -14), Size = new Vector2(200, 50), Prefix = "+",
                    },
                ],
            },
            ComboText = new NumberLabel
            {
                Size = new Vector2(300, 90), FontSize = TextSize.Title, Align = TextAlign.Center, Prefix = "+", Outline = 5, KeepsPicture = true,
                Shown = false,
            },
            ComboFinishedText = new FlyingPoints
            {
                Anchor = Anchor.TopLeft, Size = new Vector2(200, 60), Align = TextAlign.Center, Prefix = "+", Outline = 3,
            },
        ];
    }

    public Element ComboMain { get; }

    public Ring ComboProgress { get; }

    public NumberLabel ComboMultiplierText { get; }

    public NumberLabel ComboTotalScoreText { get; }

    /// <summary>The points of one overtake.</summary>
    public NumberLabel ComboText { get; }

    public FlyingPoints ComboFinishedText { get; }

    protected override void Listen(GameManager race)
    {
        race.OverTook += OnOverTook;
        race.ComboFinished += OnComboFinished;
    }

    protected override void Show(GameManager race)
    {
        var remaining = race.ComboRemainingTimeNormalized;
        // Both conditions must hold. Otherwise the panel is hidden and its labels keep their last
        // values unseen.
        ComboMain.Shown = race.CurrentCombo > 0 && remaining > 0;
        if (!ComboMain.Shown) return;
        // Rounded, so that invisible changes aren't drawn.
        ComboProgress.Value = MathF.Round(remaining * 90) / 90;
        ComboMultiplierText.Value = race.CurrentCombo;
        ComboTotalScoreText.Value = race.TotalCurrentComboScore;
    }

    /// <summary>The points rise on the side where the car was.</summary>
    private void OnOverTook(bool isLeft)
    {
        // Overtakes can follow each other within 2.7 seconds. Without this, two sequences would
        // move the same label, and the end of the older one would hide the newer points.
        m_ComboSequence?.Kill();
        // Without a car the comparison with null is false, which gives the plain overtaking color.
        ComboText.Color = Race!.UserCar?.NitroInput > 0 ? m_NitroOvertakeColor : m_OvertakeColor;
        ComboText.Value = Race.LastOvertookScore;
        // The start values are set anew each time, because the sequence before, whether finished
        // or killed, leaves the label moved, enlarged and faded.
        ComboText.Position = new Vector2(isLeft ? -400 : 400, -20);
        (ComboText.Scale, ComboText.Alpha, ComboText.Shown) = (Vector2.One, 1, true);
        m_ComboSequence = new Sequence()
            // They rise late, and are gone before they cross the mirror, at one go: half seen, their yellow turns olive.
            .Append(ComboText.MoveYTo(200, 2.7f).With(Ease.InCubic))
            .Join(ComboText.FadeTo(0, 2.7f).With(Ease.InOutQuint))
            .Join(ComboText.ScaleTo(1.6f, 2.7f))
            .OnCompleted(() => ComboText.Shown = false);
    }

    /// <summary>
    /// The sum is read when the event arrives, so the race must raise ComboFinished before it
    /// clears that sum.
    /// </summary>
    private void OnComboFinished() => ComboFinishedText.Fly(Race!.TotalCurrentComboScore, m_TotalStart, m_Score);
}
