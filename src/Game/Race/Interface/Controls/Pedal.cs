using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>A control that is held down and fills with light meanwhile.</summary>
public sealed class Pedal : Pressable
{
    public Pedal()
    {
        Size = new Vector2(216, 152);
        TakesFocus = false;
    }

    public Icon? Icon { get; init; }

    public float IconSize { get; init; } = 88;

    /// <summary>0 to 1: how far the light has risen.</summary>
    public float Shine { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Glass(area, 0.62f);
        if (Shine > 0)
        {
            painter.Clip(area, Measure.Radius);
            var height = area.Height * Shine;
            var lit = new Fill(Palette.Cyan.WithAlpha(0.8f), Palette.Cyan);
            painter.Box(area with { Y = area.Bottom - height, Height = height }, lit, 0);
            painter.EndClip();
        }

        if (Icon != null) painter.Icon(Icon, area.Center, IconSize, Color.Lerp(Palette.Chalk.WithAlpha(0.92f), Palette.Ink, Shine));
    }
}
