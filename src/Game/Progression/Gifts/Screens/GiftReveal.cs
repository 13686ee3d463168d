/*
 * Pops up a caption with one line per reward, holds it for a while and fades it out. Show rebuilds
 * the lines, starts the flights of coins and diamonds, and runs a sequence that ends by calling
 * Leave. Leave can also be called from outside to cut the display short. Both replace the one
 * sequence in m_Sequence, so only the latest of them controls the content.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Progression;

/// <summary>Shows the rewards of a gift over the garage, and animates coins and diamonds to their balances.</summary>
public sealed class GiftReveal : Element
{
    private const float LineHeight = 132;
    /// <summary>
    /// The time between the end of the pop-up and the start of the fade. With 0.3 seconds for each
    /// of those, a full display takes 2.3 seconds.
    /// </summary>
    private const float SecondsShown = 1.7f;
    private const float FadeSeconds = 0.3f;

    private readonly Confetti m_Confetti;
    private readonly Element m_Content;
    private readonly Label m_Caption;
    private readonly Element m_Lines;
    private Sequence? m_Sequence;

    public GiftReveal()
    {
        (Anchor, Shown, Reachable) = (Anchor.Fill, false, false);
        Children =
        [
            m_Confetti = new Confetti(),
            m_Content = new Element
            {
                Y = 120, Size = new Vector2(1400, 400),
                Children =
                [
                    m_Caption = new Label
                    {
                        Anchor = Anchor.Top, Y = 30, Size = new Vector2(900, 40), FontSize = TextSize.Row, Weight = FontWeight.Bold, Tracking = 0.06f,
                        Outline = 3, Align = TextAlign.Center,
                    },
                    m_Lines = new Element { Anchor = Anchor.Fill },
                ],
            },
        ];
    }

    /// <summary>Fades out, also early when the player goes on: it would cover the next screen's title.</summary>
    public void Leave()
    {
        // Without this, a call while nothing is displayed would start a needless fade.
        if (!Shown) return;
        // Stops the rest of Show's sequence; otherwise its own call of Leave would still come
        // later and start the fade again.
        m_Sequence?.Kill();
        m_Sequence = new Sequence()
            .Append(m_Content.FadeTo(0, FadeSeconds))
            .AppendCallback(() => Shown = false);
    }

    internal void Show(ProcessedTitleDailyReward earned, string caption)
    {
        // A fade from an earlier gift may still be running, and its callback would hide the new
        // one.
        m_Sequence?.Kill();
        m_Caption.Text = caption;
        m_Lines.Clear();
        // Shared by the local functions below: each added line takes the next place. With a height
        // of 132, the first line is at Y -66 and the second at -198.
        var count = 0;
        // The order of these calls is the order of the lines. An amount of 0 adds no line and
        // leaves no gap.
        Fly(AnimationCurrencyType.Cash, earned.EarnedCO, Palette.Gold);
        Fly(AnimationCurrencyType.Diamond, earned.EarnedDI, Palette.Gem);
        // Fuel gets a line only; nothing flies to a balance for it.
        if (earned.EarnedFuel > 0) AddLine($"{TextPictures.Fuel} +{earned.EarnedFuel}", Palette.Chalk);
        if (earned.EarnedLimitlessFuelDurationMinutes is > 0 and var minutes)
            AddLine($"{TextPictures.FullTank} {TimeTexts.Hours(minutes)}", Palette.Gold);

        (Shown, m_Content.Alpha, m_Content.Scale) = (true, 1, new Vector2(0.4f));
        m_Confetti.Burst(m_Content.Position);
        SoundManager.Instance.Celebrate(MenuSound.Gift);
        m_Sequence = new Sequence()
            .Append(m_Content.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .AppendInterval(SecondsShown)
            .AppendCallback(Leave);

        void Fly(AnimationCurrencyType type, int amount, Color color)
        {
            // AddLine is called inside the argument list, so the line is created first and its
            // position is where the flight starts.
            if (amount > 0) IngarageUI.Instance!.Animate(type, AddLine($"+{amount}", color).CanvasPosition, amount);
        }

        Label AddLine(string text, Color color) => m_Lines.Add(new Label
        {
            Anchor = Anchor.Top, Y = -LineHeight * (count++ + 0.5f), Size = new Vector2(1400, LineHeight), FontSize = TextSize.Reward,
            Text = text, Color = color,
            Weight = FontWeight.ExtraBold, Leans = true, GroupsDigits = true, Outline = 5, Align = TextAlign.Center,
        });
    }
}
