using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core;

/// <summary>The game's name as its sign.</summary>
public sealed class GameTitle : Element
{
    private const float m_LetterSize = 168;
    private const float m_StrokeWidth = 15;
    private const float m_CapHeight = 0.727f;

    private static readonly TextFormat m_Format = new(m_LetterSize, FontWeight.ExtraBold, Leans: true, Tracking: -0.04f);

    public GameTitle() => Size = new Vector2(1000, 170);

    protected override void OnDraw(Painter painter)
    {
        var (dune, shift) = (Texts.Lay("DUNE", m_Format), Texts.Lay("SHIFT", m_Format));
        var area = painter.Area;
        // The stroke that parts speed and gear in the race; it leans like the letters, which overhang their own width.
        var height = m_LetterSize * m_CapHeight;
        var lean = height * Measure.Lean;
        var gap = m_LetterSize * 0.12f;
        var width = dune.Width + gap + m_StrokeWidth + gap + shift.Width;
        var x = (area.Width - width) / 2;
        var y = (area.Height - dune.Height) / 2;
        painter.Text(dune, new Vector2(x, y), Palette.Chalk);
        x += dune.Width + gap;
        painter.Leaning(new Area(x - lean * 0.18f, (area.Height - height) / 2, m_StrokeWidth + lean, height), Palette.Orange, 2);
        painter.Text(shift, new Vector2(x + m_StrokeWidth + gap, y), Palette.Chalk);
    }
}
