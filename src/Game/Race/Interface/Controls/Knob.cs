/*
 * Draws the knob as a round disc with a shadow and a wheel icon, tinted by Color.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The knob of the steering stick.</summary>
public sealed class Knob : Element
{
    public Knob() => Size = new Vector2(108);

    public Color Color { get; set => Change(ref field, value); } = Color.White;

    protected override float Overhang => 24;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Shadow(area, 0.5f, 10, 5, area.Width / 2);
        // The colors are multiplied, so the default white leaves the chalk as it is and darker
        // colors dim it.
        painter.Circle(area.Center, area.Width / 2, Palette.Chalk.Times(Color));
        painter.Icon(Icons.Wheel, area.Center, 62, Palette.Ink);
    }
}
