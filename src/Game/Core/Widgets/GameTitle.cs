using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>The game's name as a logo.</summary>
public sealed class GameTitle : Element
{
    private const float LetterSize = 168;
    private const float StrokeWidth = 15;
    private const float CapHeight = 0.727f;

    private static readonly TextFormat m_Format = new(LetterSize, FontWeight.ExtraBold, Leans: true, Tracking: -0.04f);

    public GameTitle() => Size = new Vector2(1000, 170);

    protected override void OnDraw(Painter painter)
    {
        var (dune, shift) = (Texts.Lay("DUNE", m_Format), Texts.Lay("SHIFT", m_Format));
        var area = painter.Area;
        // The stroke that is also between speed and gear in the race. It leans like the letters, which reach beyond their own
        // width.
        var height = LetterSize * CapHeight;
        var lean = height * Measure.Lean;
        var gap = LetterSize * 0.12f;
        var width = dune.Width + gap + StrokeWidth + gap + shift.Width;
        var x = (area.Width - width) / 2;
        var y = (area.Height - dune.Height) / 2;
        painter.Text(dune, new Vector2(x, y), Palette.Chalk);
        x += dune.Width + gap;
        painter.Leaning(new Area(x - lean * 0.18f, (area.Height - height) / 2, StrokeWidth + lean, height), Palette.Orange, 2);
        painter.Text(shift, new Vector2(x + StrokeWidth + gap, y), Palette.Chalk);
    }
}
