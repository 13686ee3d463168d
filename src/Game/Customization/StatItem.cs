/*
 * Shows a stat's score as a number above a stack of bars. Setting CurrentScore changes only the
 * text, while the fills, levels and arrow are left to the user of the card. AnimateProgress starts
 * a pulse of ProgressFull that goes on until the next call kills and replaces it.
 */
using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Customization;

/// <summary>One stat of a car on a card: its score, and a bar that swells while it is being compared.</summary>
public class StatItem : Element
{
    private Tween? m_ProgressSequence;
    private int m_CurrentScore;

    public StatItem()
    {
        Size = new Vector2(360, 56);
        // Later bars cover earlier ones. With ProgressImage2 filled to 0.6 and ProgressImage1 to
        // 0.5, green shows only between 0.5 and 0.6.
        Children =
        [
            StatText = new Label { Dock = Anchor.TopRight, Size = new Vector2(90, 30), Align = TextAlign.Right, FontSize = TextSize.Button },
            ArrowImage = new Image { Dock = Anchor.TopRight, X = -96, Size = new Vector2(26), Icon = Icons.Up, Shown = false },
            ProgressRect = new Element
            {
                Dock = Anchor.AlongBottom, Size = new Vector2(0, 10),
                Children =
                [
                    new Image { Anchor = Anchor.Fill, Color = Palette.Chalk.WithAlpha(0.18f), Radius = 5 },
                    ProgressImage2 = Bar(Palette.Green),
                    ProgressImage1 = Bar(Palette.Chalk),
                    ProgressFull = Bar(Color.White),
                ],
            },
        ];
        // Starts empty, or the white bar would cover the two below it.
        ProgressFull.FillAmount = 0;
    }

    public UpgradeManager.EnUpgradeType UpgradeType { get; set; }

    public Label StatText { get; }

    /// <summary>What the car has.</summary>
    public Image ProgressImage1 { get; }

    /// <summary>What it gains or loses, behind the first.</summary>
    public Image ProgressImage2 { get; }

    public Image ProgressFull { get; }

    public Element ProgressRect { get; }

    public Image ArrowImage { get; }

    public int CurrentLevel { get; set; }

    public int LastLevel { get; set; }

    public int CurrentScore
    {
        get => m_CurrentScore;
        set
        {
            m_CurrentScore = value;
            StatText.Text = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    public void AnimateProgress()
    {
        // The sequence loops without end, so the old one has to be killed, or both would go on
        // changing the same colour.
        m_ProgressSequence?.Kill();
        // The killed pulse may have stopped half faded. From full white, the new one runs to an
        // alpha of 0.3 and back, 0.9 seconds each way.
        ProgressFull.Color = Color.White;
        m_ProgressSequence = new Sequence()
            .Append(ProgressFull.ColorTo(Color.White.WithAlpha(0.3f), 0.9f))
            .Loop(-1, LoopKind.Yoyo);
        ProgressRect.Scale = Vector2.One;
    }

    /// <summary>
    /// Touches only the arrow; score, fills and a running pulse stay as they are.
    /// </summary>
    public void Reset()
    {
        ArrowImage.Shown = false;
        ArrowImage.Color = Color.White;
    }

    private static Image Bar(Color color) => new() { Anchor = Anchor.Fill, Color = color, Radius = 5, FillKind = ImageFill.FromLeft };
}
