using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The steering wheel that is turned by a finger or the mouse.</summary>
public sealed class WheelPicture : Element
{
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    protected override void OnDraw(Painter painter)
    {
        var center = painter.Area.Center;
        var radius = painter.Area.Width / 2;
        var color = Palette.Chalk.Times(Color);
        painter.BeginGroup();
        painter.Circle(center, radius, Palette.Ink.WithAlpha(0.45f));
        painter.Arc(center, radius - 20, 0, 360, Palette.Ink.WithAlpha(0.8f), 36);
        painter.Arc(center, radius - 20, 0, 360, color, 26);
        foreach (var degrees in (ReadOnlySpan<float>)[0, 90, 180])
        {
            var (sin, cos) = MathF.SinCos(degrees * Maths.ToRadians);
            painter.Line(center + new Vector2(cos, sin) * 40, center + new Vector2(cos, sin) * (radius - 30), color, 30);
        }

        painter.Circle(center, 50, color);
        painter.Circle(center, 30, Palette.Ink);
        // The mark at the top shows how far the wheel is turned.
        painter.Arc(center, radius - 20, -96, 12, Palette.Orange, 26);
        painter.EndGroup();
    }
}
