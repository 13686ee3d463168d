/*
 * Turns presses, drags and the left and right keys into a number and draws it as a bar with a
 * knob. Pointers go through Follow and keys through OnInput; both end in the setter of Value,
 * which snaps, clamps and notifies. Follow inverts the bar geometry of OnDraw, so the two must
 * change together.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Engine.Interface;

/// <summary>
/// A value from 0 to <see cref="Most"/>, set by dragging, by pressing on the bar, or with the left and right keys.
/// </summary>
public class Slider : Pressable, IDragHandler
{
    private const float KnobRadius = 18;

    public Slider() => Size = new Vector2(420, Measure.Target);

    /// <summary>Raised with the new value.</summary>
    public event Action<float>? Changed;

    public float Most { get; init; } = 1;

    /// <summary>Distance between allowed values; 0 allows all.</summary>
    public float Step { get; init; }

    public float DragThreshold => 0;

    public float Value
    {
        get;
        set
        {
            // Snapping comes before clamping, so the upper end stays reachable off the grid: with
            // Most 1 and Step 0.6, 1 becomes 1.2, then 1. Initializers must set Most and Step
            // before Value.
            if (Step > 0) value = MathF.Round(value / Step) * Step;
            value = Math.Clamp(value, 0, Most);
            // Compared after snapping, so a drag within one step raises nothing.
            if (field == value) return;
            field = value;
            Touch();
            Changed?.Invoke(value);
        }
    }

    public bool TakesDrag(PointerPress press) => Usable;

    public void OnDragged(PointerPress press) => Follow(press);

    protected override void OnHeld(PointerPress press) => Follow(press);

    protected override bool OnInput(in InputEvent what)
    {
        if (what.Kind == InputKind.Text || !Usable) return false;
        var step = Step > 0 ? Step : Most / 20;
        switch (what.Key)
        {
            case Key.Left or Key.PadLeft: Value -= step; return true;
            case Key.Right or Key.PadRight: Value += step; return true;
            default: return false;
        }
    }

    protected internal override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var bar = new Area(KnobRadius, area.Center.Y - 5, area.Width - 2 * KnobRadius, 10);
        var share = Value / Most;
        painter.Box(bar, Palette.Chalk.WithAlpha(0.2f), 5);
        painter.Box(bar with { Width = bar.Width * share }, Usable ? Palette.Green : Palette.Ash, 5);
        var knob = new Vector2(bar.X + bar.Width * share, area.Center.Y);
        painter.Circle(knob, KnobRadius + 3 * Hover, Palette.Ink);
        painter.Circle(knob, KnobRadius - 3 + 3 * Hover, Usable ? Color.Lerp(Palette.Chalk, Palette.Cyan, Press) : Palette.Ash);
        if (IsFocused) painter.Arc(knob, KnobRadius + 5, 0, 360, Palette.Orange, 3);
    }

    private void Follow(PointerPress press)
    {
        // Measured from the left edge, whatever the pivot. At width 420, place 210 gives (210 -
        // 18) / 384 = half of Most; the setter clamps places beyond the bar's ends.
        var place = ToLocal(press.Position).X + Width * Pivot.X;
        Value = Most * (place - KnobRadius) / (Width - 2 * KnobRadius);
    }
}
