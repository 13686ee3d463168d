/*
 * Draws a dark disc with a faint full circle on it, then an arc over that circle whose sweep grows
 * with the clamped value.
 */
namespace Duneshift.Engine.Interface;

/// <summary>A circular progress bar.</summary>
public class Ring : Element
{
    public Ring() => Size = new Vector2(106);

    /// <summary>From 0 to 1, clockwise from the top.</summary>
    public float Value { get; set => Change(ref field, Maths.Clamp01(value)); }

    public Color Color { get; set => Change(ref field, value); } = Palette.Orange;

    public float Stroke { get; set => Change(ref field, value); } = 9;

    protected internal override void OnDraw(Painter painter)
    {
        var center = painter.Area.Center;
        var radius = MathF.Min(painter.Area.Width, painter.Area.Height) / 2;
        painter.Circle(center, radius, Palette.Ink.WithAlpha(0.72f));
        // Half the stroke is taken off so that 3.5 of the disc stays visible outside the ring: 53
        // - 4.5 - 3.5 = 45 at the default size.
        var middle = radius - Stroke / 2 - 3.5f;
        painter.Arc(center, middle, 0, 360, Palette.Chalk.WithAlpha(0.2f), Stroke);
        painter.Arc(center, middle, -90, 360 * Value, Color, Stroke, hasRoundEnds: true);
    }
}
