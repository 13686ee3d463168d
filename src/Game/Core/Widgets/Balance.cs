/*
 * Shows the total minus what is still in flight, never less than 0. A change of either number goes
 * through Refresh, which stops a running count-down and writes the current value; a drop caused by
 * the total then starts a new count-down from the old number. Swell and Warn animate only the
 * label's scale and color, apart from the count-down, which is tied to the balance itself.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>The player's balance in one currency. Its width follows the number.</summary>
public sealed class Balance : Row, ICounter
{
    private const float SignSize = 34;
    private const float LineHeight = 50;

    private const float WarningSeconds = 0.4f;
    private const float SwellSeconds = 0.08f;
    private const float PaySeconds = 0.5f;

    private readonly Label m_Amount;
    private Tween? m_Payment;

    public Balance(Icon icon, Color color)
    {
        Spacing = 14;
        Children =
        [
            Sign = new Image { Icon = icon, Color = color, Size = new Vector2(SignSize) },
            m_Amount = new Label { FontSize = TextSize.Balance, Weight = FontWeight.Bold, GroupsDigits = true, Outline = 2 },
        ];
        Refresh();
    }

    public Element Sign { get; }

    /// <summary>The player's balance. Payments are counted down.</summary>
    public int Total
    {
        get;
        set
        {
            // An unchanged total returns here, so it doesn't cut short a count-down that is still
            // running.
            if (value == field) return;
            // Read before the field changes, because Value is computed from it.
            var before = Value;
            field = value;
            Refresh();
            if (Value < before) CountDown(before);
        }
    }

    public int InFlight
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>The number that is shown, after a payment was counted down.</summary>
    public int Value => Math.Max(0, Total - InFlight);

    public void Swell()
    {
        Tweening.Kill(m_Amount, complete: true);
        m_Amount.ScaleTo(1.2f, SwellSeconds).Loop(2, LoopKind.Yoyo);
    }

    /// <summary>Turns red for a moment when the player can't afford something.</summary>
    public void Warn()
    {
        Tweening.Kill(m_Amount, complete: true);
        m_Amount.Color = Palette.Red;
        m_Amount.ColorTo(Palette.Chalk, WarningSeconds).With(Ease.InQuad);
    }

    /// <summary>
    /// The share runs from 1 to 0 and scales the unpaid part on top of the current value. When 500
    /// drops to 300, unpaid is 200: the label starts at 500, shows 400 at a share of 0.5 and ends
    /// on 300.
    /// </summary>
    private void CountDown(int before)
    {
        var unpaid = before - Value;
        Write(before);
        m_Payment = Tweening
            .To(this, static _ => 1, (balance, share) => balance.Write(balance.Value + (int)(unpaid * share)), 0, PaySeconds, realTime: true)
            .With(Ease.OutQuad);
    }

    private void Refresh()
    {
        // Without this, the old count-down would overwrite the new number on its next step.
        m_Payment?.Kill();
        Write(Value);
    }

    private void Write(int amount)
    {
        m_Amount.Text = $"{amount}";
        m_Amount.Size = new Vector2(m_Amount.TextExtent.X, LineHeight);
    }
}
