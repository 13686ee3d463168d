using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>Large words over the road: what the race is about, and how it ended.</summary>
public sealed class RaceTexts : Element
{
    private const float HintWidth = 1000;

    /// <summary>Below the word that starts the race, which comes while the hint still stands.</summary>
    private const float BesideNitro = 84;

    /// <summary>Below the gauge's key.</summary>
    private const float BelowNitro = 40;

    /// <summary>From the middle of the gauge to its edge.</summary>
    private const float NitroReach = 112;

    /// <summary>Over the car and its driver, who are filmed from outside.</summary>
    private const float AboveCar = 270;

    /// <summary>Through the windscreen, the road is seen below the mirror.</summary>
    private const float BelowMirror = 120;

    /// <summary>From the top of a low window, below the notice of a mission that was done at the finish.</summary>
    private const float BelowNotice = 165;

    private bool m_IsAtWheel;
    private DelayedCall? m_HintEnd;

    public RaceTexts()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            RaceStartInfoText = Line(BesideNitro, 80, HintWidth, TextSize.Title, 4),
            RaceOverWinLoseText = Line(0, 150, 1600, TextSize.Reward, 5),
        ];
    }

    public Label RaceStartInfoText { get; }

    public Label RaceOverWinLoseText { get; }

    /// <summary>Shows the text of a key for a while.</summary>
    /// <param name="speed">For texts that name one, in km/h.</param>
    public void Inform(string key, float seconds, float speed = 0)
    {
        Show(RaceStartInfoText, key);
        RaceStartInfoText.Text = RaceStartInfoText.Text.Fill(Utility.LocalizeSpeed(speed));
        m_HintEnd = Timers.After(seconds, () => RaceStartInfoText.FadeTo(0, 1.5f).OnCompleted(() => Shown = false), this);
    }

    /// <param name="key">The key of the text.</param>
    /// <param name="isAtWheel">Whether the player still looks through the windscreen.</param>
    public void ShowOutcome(string key, bool isAtWheel)
    {
        m_IsAtWheel = isAtWheel;
        Show(RaceOverWinLoseText, key);
    }

    /// <summary>Hides the result after a while, unless the player has won.</summary>
    public void FadeOutcome() => Timers.After(1.5f, () => RaceOverWinLoseText.FadeTo(0, 1), this);

    protected override void OnArrange()
    {
        RaceOverWinLoseText.Y = MathF.Min(m_IsAtWheel ? BelowMirror : AboveCar, Height / 2 - BelowNotice);
        // The gears push nitro to the right.
        RaceStartInfoText.Y = ControlLayout.Current.Nitro.X + NitroReach > (Width - HintWidth) / 2 ? BelowNitro : BesideNitro;
    }

    private static Label Line(float y, float height, float width, float size, float outline) => new()
    {
        Y = y, Size = new Vector2(width, height), FontSize = size, Weight = FontWeight.ExtraBold, Leans = true,
        Align = TextAlign.Center, Outline = outline,
    };

    private void Show(Label line, string key)
    {
        // The end of an earlier hint would take this text away with it.
        m_HintEnd?.Cancel();
        Tweening.Kill(RaceStartInfoText);
        line.Text = Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        line.Alpha = 1;
        foreach (var other in Children) other.Shown = other == line;
        Shown = true;
    }
}
