using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Social;

/// <summary>The red side of a window in which something is deleted permanently.</summary>
internal sealed class DangerSlab : Element
{
    private const float TopWidth = 232;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var bottom = TopWidth - area.Height * Measure.Lean;
        painter.Clip(area, Measure.Radius);
        painter.Polygon([new(0, 0), new(TopWidth, 0), new(bottom, area.Height), new(0, area.Height)], new Color(146, 22, 34));
        painter.Polygon([new(TopWidth - 10, 0), new(TopWidth, 0), new(bottom, area.Height), new(bottom - 10, area.Height)], Palette.Red);
        painter.EndClip();
        painter.Icon(Icons.Bin, new Vector2(88, area.Center.Y), 78, Palette.Chalk);
    }
}
