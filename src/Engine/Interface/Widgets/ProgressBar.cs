namespace Duneshift.Engine.Interface;

/// <summary>A bar that shows a value and, optionally, what it would grow to.</summary>
public class ProgressBar : Element
{
    public ProgressBar() => Size = new Vector2(300, 10);

    /// <summary>From 0 to 1.</summary>
    public float Value { get; set => Change(ref field, Maths.Clamp01(value)); }

    /// <summary>The value after the next step, 0 to 1, shown behind the current one.</summary>
    public float Next { get; set => Change(ref field, Maths.Clamp01(value)); }

    public Color Color { get; set => Change(ref field, value); } = Palette.Chalk;

    protected internal override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var radius = area.Height / 2;
        painter.Box(area, Palette.Chalk.WithAlpha(0.18f), radius);
        painter.Clip(area, radius);
        if (Next > Value) painter.Box(area with { Width = area.Width * Next }, Palette.Green, 0);
        painter.Box(area with { Width = area.Width * Value }, Color, 0);
        painter.EndClip();
    }
}
