using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>Covers the player's own picture, which a press anywhere on it changes. A pen at its corner says so.</summary>
public sealed class ProfilePictureButton : Pressable
{
    private const float PenSize = 52;
    private const float PenOverhang = 8;

    protected override float Overhang => PenOverhang;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha(0.14f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var pen = new Area(area.Right + PenOverhang - PenSize, area.Bottom + PenOverhang - PenSize, PenSize, PenSize);
        painter.Glass(pen);
        painter.Icon(Icons.Pen, pen.Center, PenSize / 2, Color.Lerp(Palette.Chalk, Palette.Cyan, Press));
    }
}
