/*
 * Stacks a heading above a value, both moved right by 52 units if there is an icon. The heading
 * stays without text until Value is set, which also localizes it and fits the width to the wider
 * text.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A fact about a race: its value below a small heading, and optionally an icon.</summary>
public sealed class Fact : Element
{
    private const float SignWidth = 52;
    private const float Gap = 48;
    private const float LeastWidth = 90;

    private readonly string m_Key;
    private readonly Label m_Name;
    private readonly Label m_Value;

    public Fact(string key, Icon? icon = null)
    {
        m_Key = key;
        var left = icon == null ? 0 : SignWidth;
        if (icon != null) Add(new Image { Anchor = Anchor.Left, X = 17, Size = new Vector2(34), Icon = icon, Color = Palette.Paper });
        m_Name = Add(new Heading { Dock = Anchor.TopLeft, X = left, Size = new Vector2(200, 28) });
        m_Value = Add(new Label
        {
            Dock = Anchor.BottomLeft, X = left, Size = new Vector2(340, 42), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold,
            Leans = true, GroupsDigits = true,
        });
        Size = new Vector2(left + LeastWidth + Gap, 70);
    }

    /// <summary>Null hides the fact.</summary>
    public string? Value
    {
        get => m_Value.Text;
        set
        {
            Shown = value != null;
            m_Value.Text = value ?? "";
            m_Name.Text = Localization.Localize(m_Key, GuiLocalize.CaseType.AllUpper);
            // Measured only after both texts are set. With an icon, a value 120 wide and a heading
            // 80 wide, the fact becomes 52 + 120 + 48 = 220 wide; the final 48 keeps the next fact
            // apart.
            var width = MathF.Max(LeastWidth, MathF.Max(m_Value.TextExtent.X, m_Name.TextExtent.X));
            Size = Size with { X = m_Value.X + width + Gap };
        }
    }
}
