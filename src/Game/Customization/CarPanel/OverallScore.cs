/*
 * Shows a score from 0 to 1 as a number up to 1000 above a bar that fills from the left. CountTo
 * animates Score, whose setter moves number and bar together, so they can't drift apart. Swell
 * enlarges and brightens them for emphasis or lets them shrink back, and Rest ends the count and
 * restores the resting look at once.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Customization;

/// <summary>The car's overall score, as a number above a bar. Both grow while an upgrade raises them.</summary>
public sealed class OverallScore : Element
{
    private const float RestScale = 0.8f;
    private const float SwellSeconds = 0.3f;
    private const float ColorSeconds = 0.1f;

    private static readonly Color m_Bright = new(255, 246, 153);

    private Tween? m_Count;

    public OverallScore()
    {
        (Anchor, Pivot, Size) = (Anchor.AlongTop, new Vector2(0.5f, 1), new Vector2(0, 120));
        Children =
        [
            new Heading { Anchor = Anchor.TopLeft, Pivot = new Vector2(0, 0.5f), Position = new Vector2(27, -52), Size = new Vector2(220, 40) }
                .Localized("ID_Overall", GuiLocalize.CaseType.AllUpper),
            OverallText = new NumberLabel
            {
                Anchor = Anchor.TopRight, Pivot = new Vector2(1, 0.5f), Position = new Vector2(-27, -52), Size = new Vector2(260, 80),
                FontSize = 80, Align = TextAlign.Right, Scale = new Vector2(RestScale),
            },
            Bar(Palette.Chalk.WithAlpha(0.18f)),
            OverallProgress = Bar(Palette.Chalk),
        ];
    }

    public NumberLabel OverallText { get; }

    public Image OverallProgress { get; }

    /// <summary>The score that is shown now, 0 to 1.</summary>
    public float Score
    {
        get;
        private set
        {
            field = OverallProgress.FillAmount = value;
            // Rounded to the nearest whole number: 0.4567 is shown as 457, while the bar keeps the
            // exact value.
            OverallText.Value = (int)MathF.Round(1000 * value);
        }
    }

    /// <summary>Animates the number to a new score.</summary>
    public Tween CountTo(float score, float seconds)
    {
        // Two running counts would both write Score. The new one starts from the value reached so
        // far, so the number doesn't jump.
        m_Count?.Kill();
        return m_Count = Tweening.To(this, static o => o.Score, static (o, v) => o.Score = v, score, seconds, realTime: true);
    }

    public void Rest()
    {
        // Score stays at the value it had reached; a caller that needs the final one must count to
        // it again.
        m_Count?.Kill();
        (OverallText.Scale, OverallProgress.Color) = (new Vector2(RestScale), Palette.Chalk);
    }

    public Tween Swell(bool isLarge) => new Sequence()
        .Append(OverallText.ScaleTo(isLarge ? 1 : RestScale, SwellSeconds))
        .Join(OverallProgress.ColorTo(isLarge ? m_Bright : Palette.Chalk, ColorSeconds));

    /// <summary>
    /// The negative width leaves 27 free at each side, in line with the heading and the number.
    /// </summary>
    private static Image Bar(Color color) =>
        new() { Anchor = Anchor.AlongTop, Y = -98, Size = new Vector2(-54, 10), Color = color, Radius = 5, FillKind = ImageFill.FromLeft };
}
