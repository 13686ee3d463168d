using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>A gift's mark on the line between the gifts.</summary>
public sealed class GiftPanelStatusItem : Element
{
    private static readonly Color m_ActiveColor = new(253, 212, 62);
    private static readonly Color m_PassiveColor = new(118, 118, 118);

    private readonly int m_Index;
    private readonly float m_Way;

    /// <param name="index">Counted from 0.</param>
    /// <param name="way">The distance to the next mark; 0 for the last one.</param>
    public GiftPanelStatusItem(int index, float way) => (m_Index, m_Way, Size) = (index, way, new Vector2(52));

    /// <summary>Whether it is the next gift, whose button takes the mark's place.</summary>
    public bool IsNext { get; set => Change(ref field, value); }

    public bool IsDone { get; set => Change(ref field, value); }

    protected override float Overhang => m_Way;

    protected override void OnDraw(Painter painter)
    {
        var center = painter.Area.Center;
        var color = IsDone ? m_ActiveColor : m_PassiveColor;
        if (m_Way > 0) painter.Line(center + new Vector2(26, 0), center + new Vector2(m_Way - 26, 0), IsDone ? color : Palette.Steel, 6);
        if (IsNext) return;
        painter.Circle(center, 26, color);
        if (IsDone) painter.Icon(Icons.Check, center, 30, Palette.Ink);
        else painter.Caption(painter.Area, $"{m_Index + 1}", TextSize.Button, FontWeight.ExtraBold, Palette.Chalk);
    }
}
