using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>One racer's half of the screen; both lean against each other in its middle.</summary>
public sealed class VersusHalf : Element
{
    private const float Beyond = 40;

    private readonly bool m_IsRight;
    private readonly Color m_Color;

    public VersusHalf(bool isRight, Color color) => (m_IsRight, m_Color, Anchor) = (isRight, color.WithAlpha(0.8f), Anchor.Fill);

    protected override float Overhang => Beyond;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var (middle, lean) = (area.Center.X, area.Height * DuelSlabs.Lean / 2);
        var edge = m_IsRight ? area.Right + Beyond : -Beyond;
        painter.Polygon([new(edge, 0), new(middle + lean, 0), new(middle - lean, area.Height), new(edge, area.Height)], m_Color);
    }
}
