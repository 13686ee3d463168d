/*
 * Shows the prize of a race and plays its payout once Pay is called. Pay starts one sequence that
 * has the caller's callback send off the coins, then counts the figure down to zero, fades the
 * element out and finally raises Emptied. The tween drives Left, whose setter writes the rounded
 * number into the displayed sum.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Online.Screens;

/// <summary>The pot of the race, until its coins have flown to the winner.</summary>
public sealed class WonPot : Element
{
    private const float SecondsInSight = 0.6f;
    private const float SecondsToLand = 0.95f;
    private const float SecondsOfLandings = 0.65f;

    private readonly Sum m_BetMoney;

    public WonPot()
    {
        Size = new Vector2(470, 150);
        Children =
        [
            new Plate { Anchor = Anchor.Fill, IsGlass = true },
            new Label
            {
                Anchor = Anchor.Top, Y = -26, Size = new Vector2(400, 28), FontSize = TextSize.Label, Weight = FontWeight.SemiBold, Align = TextAlign.Center,
            }
                .Localized("ID_Prize", GuiLocalize.CaseType.AllUpper),
            m_BetMoney = new Sum { Y = -14, Size = new Vector2(430, 100), FontSize = TextSize.Headline, Align = TextAlign.Center },
        ];
    }

    /// <summary>Raised when all coins have arrived.</summary>
    public event Action? Emptied;

    /// <summary>
    /// Keeps the fraction for the tween while the sum shows whole coins: 12.6 left reads as 13.
    /// </summary>
    private float Left { get; set => m_BetMoney.Value = (int)MathF.Round(field = value); }

    /// <param name="send">Lets the coins fly from the pot to the winner.</param>
    public void Pay(int prize, Action<Element> send)
    {
        (Left, Shown, Alpha) = (prize, true, 1);
        // The steps run one after another: the coins leave after 0.6 s, counting runs from 1.55 s
        // to 2.2 s, and Emptied follows the fade at about 2.7 s.
        new Sequence()
            .AppendInterval(SecondsInSight)
            .AppendCallback(() => send(m_BetMoney))
            .AppendInterval(SecondsToLand)
            .Append(Tweening.To(this, static p => p.Left, static (p, v) => p.Left = v, 0, SecondsOfLandings, realTime: true))
            .Append(this.FadeTo(0, 0.5f))
            .AppendCallback(() =>
            {
                Shown = false;
                Emptied?.Invoke();
            });
    }
}
