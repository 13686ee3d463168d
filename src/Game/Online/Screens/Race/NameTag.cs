/*
 * Lays out a racer's name once and paints it beside the flag on a dark box. Show does the
 * measuring and sets the size, and OnDraw repeats the same paddings and widths, so the two have to
 * change together. OverCars calls Show whenever it places a tag, then sets position, scale and
 * visibility itself.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Online.Screens;

/// <summary>A racer's name with the flag, small enough for the road behind it.</summary>
internal sealed class NameTag : Element
{
    private const float Padding = 14;
    private const float FlagWidth = 30;
    private const float FlagHeight = 20;
    private const float Gap = 10;

    /// <summary>At the start, two names hang side by side.</summary>
    private const float MostTextWidth = 300;

    private DriverName? m_Name;
    private int m_Country = -1;
    private Texture? m_Flag;
    private TextLayout? m_Text;

    public NameTag() => (Pivot, Shown) = (new Vector2(0.5f, 0), false);

    /// <param name="country">By the UN's numbers; negative for none.</param>
    public void Show(DriverName name, int country)
    {
        // Repeated calls with the same racer end here, which spares laying out the text again.
        if (name == m_Name && country == m_Country) return;
        (m_Name, m_Country) = (name, country);
        m_Flag = CountryManager.Instance.GetFlag(country);
        m_Text = Lay(name, TextSize.Button);
        // A name too wide is laid out again in a smaller size: at a width of 400 the size is
        // multiplied by 300 / 400 = 0.75.
        if (m_Text.Width > MostTextWidth) m_Text = Lay(name, TextSize.Button * MostTextWidth / m_Text.Width);
        // A text 100 wide needs 128 without a flag and 168 with one.
        Size = new Vector2(m_Text.Width + 2 * Padding + (m_Flag == null ? 0 : FlagWidth + Gap), 40);
        Touch();
    }

    private static TextLayout Lay(DriverName name, float size) => Texts.Lay($"{name}", new TextFormat(size, FontWeight.Bold));

    protected override void OnDraw(Painter painter)
    {
        if (m_Text == null) return;
        var area = painter.Area;
        painter.Box(area, Palette.Ink.WithAlpha(0.62f), Measure.InnerRadius);
        var left = area.X + Padding;
        if (m_Flag != null)
        {
            painter.Picture(m_Flag, new Area(left, area.Center.Y - FlagHeight / 2, FlagWidth, FlagHeight), Color.White, covers: true);
            left += FlagWidth + Gap;
        }

        painter.Text(m_Text, new Vector2(left, area.Center.Y - m_Text.Height / 2), Palette.Chalk);
    }
}
