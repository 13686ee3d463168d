using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Garage;

/// <summary>How much the player has of one currency, as wide as its number.</summary>
public sealed class Balance : Row
{
    private const float SignSize = 34;
    private const float LineHeight = 50;

    private const float WarningSeconds = 0.4f;

    private readonly Label m_Amount;

    public Balance(Icon icon, Color color)
    {
        Spacing = 14;
        Children =
        [
            new Image { Icon = icon, Color = color, Size = new Vector2(SignSize) },
            m_Amount = new Label { FontSize = TextSize.Balance, Weight = FontWeight.Bold, GroupsDigits = true, Outline = 2 },
        ];
        Value = 0;
    }

    public int Value
    {
        get;
        set
        {
            field = value;
            m_Amount.Text = $"{value}";
            m_Amount.Size = new Vector2(m_Amount.TextExtent.X, LineHeight);
        }
    }

    /// <summary>Turns red for a moment: there is not enough of it.</summary>
    public void Warn()
    {
        Tweening.Kill(m_Amount);
        m_Amount.Color = Palette.Red;
        m_Amount.ColorTo(Palette.Chalk, WarningSeconds).With(Ease.InQuad);
    }
}
