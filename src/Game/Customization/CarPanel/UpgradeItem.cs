using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Store;

namespace Duneshift.Game.Customization;

/// <summary>A row for one upgrade, with its score, and the gain and price of the next level.</summary>
public sealed class UpgradeItem : Element
{
    private const float Left = 78;
    private const float Right = 27;

    /// <summary>Width of the two buttons.</summary>
    private const float KeysWidth = 198;

    private const float BarWidth = 218;

    private const float PulseSeconds = 0.9f;

    private readonly Image m_Sign;
    private Tween? m_ProgressSequence;
    private string m_StatStr = "";

    public UpgradeItem()
    {
        Anchor = Anchor.AlongTop;
        Pivot = new Vector2(0.5f, 1);
        Children =
        [
            m_Sign = new Image { Anchor = Anchor.Left, X = 45, Size = new Vector2(34), Color = Palette.Paper },
            UpgradeNameText = new Label
            {
                Dock = Anchor.TopLeft, FontSize = TextSize.Label, Weight = FontWeight.SemiBold, Color = Palette.Paper,
            },
            StatText = new Label { Dock = Anchor.TopLeft, FontSize = 34, Weight = FontWeight.ExtraBold, Leans = true },
            ProgressRect = new Element
            {
                Anchor = Anchor.AlongTop, Pivot = new Vector2(0, 0.5f), X = Left,
                Children =
                [
                    Bar(Palette.Chalk.WithAlpha(0.18f)),
                    ProgressImage2 = Bar(Palette.Green),
                    ProgressImage1 = Bar(Palette.Chalk),
                    ProgressImageLimit = new Image { Anchor = Anchor.Left, Size = new Vector2(3, 16), Radius = 1.5f, Color = Palette.Chalk },
                ],
            },
            Button = new PriceKey { Anchor = Anchor.Right, X = -164, Size = new Vector2(124, Measure.Target) },
            RewardedButton = new Button { Anchor = Anchor.Right, X = -59, Size = new Vector2(64, Measure.Target), Icon = Icons.Video },
            GoldText = new Label
            {
                Anchor = Anchor.Right, X = -Right - KeysWidth / 2, Size = new Vector2(KeysWidth, 40), Align = TextAlign.Center,
                FontSize = TextSize.Button, Weight = FontWeight.Bold, Color = Palette.Ash, Shown = false,
            }
                .Localized("ID_Max", GuiLocalize.CaseType.AllUpper),
        ];
    }

    public required UpgradeManager.EnUpgradeType UpgradeType { get; init; }

    public required Icon Icon
    {
        init => m_Sign.Icon = value;
    }

    public Label UpgradeNameText { get; }

    public Label StatText { get; }

    /// <summary>Holds the bars, so that they are scaled together.</summary>
    public Element ProgressRect { get; }

    /// <summary>The bar for the present level.</summary>
    public Image ProgressImage1 { get; }

    /// <summary>The bar for the next level, behind the first one.</summary>
    public Image ProgressImage2 { get; }

    /// <summary>Marks the score of the highest level.</summary>
    public Image ProgressImageLimit { get; }

    public PriceKey Button { get; }

    public Button RewardedButton { get; }

    /// <summary>Shown in place of the buttons when there is nothing left to buy.</summary>
    public Label GoldText { get; }

    /// <summary>Whether another level can be bought.</summary>
    public bool HasNext { get; set; }

    /// <summary>Whether the player has all levels.</summary>
    public bool IsComplete { get; set; }

    /// <summary>Shows the scores of the present, the next and the highest level.</summary>
    public void ShowScore(float score, float next, float limit)
    {
        (ProgressImage1.FillAmount, ProgressImage2.FillAmount) = (score, next);
        ProgressImageLimit.Anchor = Anchor.At(limit, 0.5f);
        // The sum of both must be the score that is shown afterwards.
        var (shown, gain) = (Percent(score), Percent(next) - Percent(score));
        SetStatText(gain > 0 ? $"{shown}<color=#14E465> +{gain}</color>" : $"{shown}");
    }

    public void SetStatText(string statStr) => m_StatStr = StatText.Text = statStr;

    /// <summary>Animates the score and its bar.</summary>
    public Tween Fill(float score, float seconds) => Tweening.To(
        this, static i => i.ProgressImage1.FillAmount,
        static (i, v) =>
        {
            i.ProgressImage1.FillAmount = v;
            i.SetStatText($"{Percent(v)}");
        },
        score, seconds, realTime: true);

    /// <summary>Hides the buttons and the gain in a folded panel, which has no room for them.</summary>
    public void UpdateVisibility(bool isClosed)
    {
        Button.Shown = RewardedButton.Shown = !isClosed && HasNext;
        GoldText.Shown = !isClosed && IsComplete;
        var tag = m_StatStr.IndexOf('<');
        StatText.Text = isClosed && tag >= 0 ? m_StatStr[..tag] : m_StatStr;
        ProgressRect.Size = new Vector2(-Left - Right - (isClosed ? 0 : KeysWidth + 19), 8);
    }

    /// <summary>Makes the next level's part of the bar pulse.</summary>
    public void AnimateProgress()
    {
        if (m_ProgressSequence is { IsPlaying: true }) return;
        ProgressImage2.Color = Palette.Green;
        m_ProgressSequence = ProgressImage2.ColorTo(Palette.Green.WithAlpha(0.3f), PulseSeconds).Loop(-1, LoopKind.Yoyo);
    }

    public void ResetAnimation()
    {
        m_ProgressSequence?.Kill();
        ProgressImage2.Color = Palette.Green;
    }

    public void AdjustPanelLayout(float height)
    {
        Size = new Vector2(0, height);
        var middle = -height / 2;
        UpgradeNameText.Position = new Vector2(Left, middle + 44);
        UpgradeNameText.Size = new Vector2(BarWidth, 28);
        StatText.Position = new Vector2(Left, middle + 18);
        StatText.Size = new Vector2(BarWidth, 40);
        ProgressRect.Y = middle - 33;
        // Keys of neighbouring rows must not touch.
        var keyHeight = MathF.Min(Measure.Target, height - 6);
        (Button.Size, RewardedButton.Size) = (Button.Size with { Y = keyHeight }, RewardedButton.Size with { Y = keyHeight });
    }

    private static int Percent(float score) => (int)MathF.Round(100 * score);

    private static Image Bar(Color color) => new() { Anchor = Anchor.Fill, Color = color, Radius = 4, FillKind = ImageFill.FromLeft };
}
