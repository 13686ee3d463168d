using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>A paint sample: metallic paints have a gleam, pearl paints show both of their colors.</summary>
public sealed class PaintItem : LookItem
{
    public PaintItem(ColorInfo color) : base(color.Name) => (ColorInfo, Size) = (color, new Vector2(76, 64));

    public ColorInfo ColorInfo { get; }

    protected override float Overhang => 6;

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        var plain = ColorInfo.DefineIconColor ? ColorInfo.IconColor : ColorInfo.MainColor;
        painter.Box(area, plain);
        painter.Clip(area, Measure.Radius);
        var lean = area.Height * Measure.Lean * 1.4f;
        if (ColorInfo.Finish == PaintFinish.Pearl)
            painter.Polygon(
                [new(area.Center.X + lean, 0), new(area.Right, 0), new(area.Right, area.Bottom), new(area.Center.X - lean, area.Bottom)],
                ColorInfo.OuterColor);
        if (ColorInfo.Finish == PaintFinish.Metal)
            painter.Polygon([new(44 + lean, 0), new(58 + lean, 0), new(36, area.Bottom), new(22, area.Bottom)], Color.White.WithAlpha(0.34f));
        painter.EndClip();
        // Without an edge, black and white would be hard to see on the panel.
        painter.Frame(area, Palette.Chalk.WithAlpha(0.12f + 0.5f * Hover), 2);
        DrawMarks(painter, area);
        painter.EndTransform();
    }
}
