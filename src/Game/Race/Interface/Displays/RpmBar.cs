/*
 * Draws a share from 0 to 1 as a row of 24 leaning cells. Setting Fill turns the share into a
 * count of lit cells, and OnDraw paints the cells below that count in full colour and the rest
 * faded.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The engine's speed in leaning cells, of which the last are red.</summary>
public sealed class RpmBar : Element
{
    private const int Cells = 24;
    private const int RedCells = 4;
    private const float Gap = 5;

    private int m_Lit;

    public RpmBar() => Size = new Vector2(544, 36);

    /// <summary>0 to 1.</summary>
    public float Fill
    {
        get;
        set
        {
            field = value;
            // A share of 0.5 lights 12 cells. Only this count is clamped; Fill returns the value
            // as it was set.
            Change(ref m_Lit, (int)MathF.Round(Maths.Clamp01(value) * Cells));
        }
    }

    protected override void OnDraw(Painter painter)
    {
        painter.Leaning(painter.Area, Palette.Ink.WithAlpha(0.55f), 6);
        var inner = painter.Area.Inset(new Edges(12, 8));
        var lean = inner.Height * Measure.Lean;
        // The lean is taken off first because each cell is drawn wider by it, and the last one
        // would otherwise pass the inner edge.
        var width = (inner.Width - lean - Gap * (Cells - 1)) / Cells;
        for (var i = 0; i < Cells; i++)
        {
            var isRed = i >= Cells - RedCells;
            var color = isRed ? Palette.Red : Palette.Chalk;
            if (i >= m_Lit) color = color.WithAlpha(isRed ? 0.42f : 0.22f);
            painter.Leaning(inner with { X = inner.X + i * (width + Gap), Width = width + lean }, color, 1.5f);
        }
    }
}
