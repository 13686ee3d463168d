using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>A control that is held down and fills with light meanwhile.</summary>
public sealed class Pedal : Pressable
{
    /// <summary>Seconds that a control takes to go down and to come up.</summary>
    public const float PressTime = 0.2f;

    private Tween? m_Sequence;

    public Pedal()
    {
        Size = new Vector2(216, 152);
        TakesFocus = false;
    }

    public Icon? Icon { get; init; }

    public float IconSize { get; init; } = 88;

    /// <summary>0 to 1: how far the light has risen.</summary>
    public float Shine { get; set => Change(ref field, value); }

    /// <summary>Moves to its look when pressed or released, from wherever it is.</summary>
    public void PressTo(Vector2 scale, float shine)
    {
        m_Sequence?.Kill();
        m_Sequence = new Sequence()
            .Append(this.ScaleTo(scale, PressTime).With(Ease.Linear))
            .Join(Tweening.To(this, static p => p.Shine, static (p, v) => p.Shine = v, shine, PressTime, realTime: true).With(Ease.OutSine));
    }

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
