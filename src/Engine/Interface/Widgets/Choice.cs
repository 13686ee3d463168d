/*
 * Lets the player pick an option by pointer or by key. Both ways end in Choose, which sets
 * Selected before it raises Chosen, so a handler already reads the new value. Setting Selected
 * from code raises nothing. Selected changes at once, while Plate slides after it, and OnDraw
 * takes the plate and the colors from Plate.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>Several options side by side, of which one is selected.</summary>
public class Choice : Pressable
{
    private static readonly Color m_Other = new(158, 159, 159);

    private Tween? m_Slide;

    public Choice() => Size = new Vector2(340, 68);

    /// <summary>Raised when the player selects an option, even the current one, which may only have been a default.</summary>
    public event Action<int>? Chosen;

    public IReadOnlyList<string> Options { get; set => Change(ref field, value); } = [];

    public IReadOnlyList<Icon> OptionIcons { get; set => Change(ref field, value); } = [];

    public int Selected
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            // The old slide must end first, or two would write Plate at once. The new one sets out
            // from wherever the plate is now.
            m_Slide?.Kill();
            m_Slide = Tweening.To(this, static c => c.Plate, static (c, v) => c.Plate = v, value, Measure.ReleaseTime, realTime: true);
        }
    }

    /// <summary>
    /// At least 1, because OnDraw divides by it and Math.Clamp throws if its upper limit, Count -
    /// 1, is below 0.
    /// </summary>
    private int Count => Math.Max(1, Math.Max(Options.Count, OptionIcons.Count));

    /// <summary>Animated position of the selection, counted in options.</summary>
    private float Plate { get; set => Change(ref field, value); }

    protected override void OnHeld(PointerPress press)
    {
        // Adding the pivot's share of the width counts from the left edge. With three options, a
        // share of 0.7 gives 2.1 and so option 2. The right edge gives 3, which is clamped to 2.
        var share = (ToLocal(press.Position).X + Width * Pivot.X) / Width;
        Choose(Math.Clamp((int)(share * Count), 0, Count - 1));
    }

    protected override bool OnInput(in InputEvent what)
    {
        var step = what.Key switch
        {
            Key.Left or Key.PadLeft => -1,
            Key.Right or Key.PadRight => 1,
            _ => 0,
        };
        if (step == 0 || what.Kind == InputKind.Text || !Usable) return base.OnInput(what);
        // At either end the selection doesn't wrap around, and the key is reported as not handled.
        if (Selected + step < 0 || Selected + step >= Count) return false;
        Choose(Selected + step);
        return true;
    }

    protected internal override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, Palette.Ink.WithAlpha(0.55f));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var width = area.Width / Count;
        painter.Box(new Area(Plate * width, 0, width, area.Height).Inset(5), Palette.Key, Measure.InnerRadius);
        for (var i = 0; i < Count; i++)
        {
            var part = new Area(i * width, 0, width, area.Height).Inset(new Edges(13, 5));
            // Halfway through a slide from option 0 to 1, Plate is 0.5 and both are half green.
            var nearness = Maths.Clamp01(1 - MathF.Abs(i - Plate));
            var color = Usable ? Color.Lerp(m_Other, Palette.Green, nearness) : Palette.Ash;
            var text = i < Options.Count ? Options[i] : "";
            if (i >= OptionIcons.Count)
            {
                painter.Caption(part, text, TextSize.Button, FontWeight.SemiBold, color);
                continue;
            }

            painter.Icon(OptionIcons[i], part.Center - new Vector2(0, text.Length > 0 ? 16 : 0), 36, color);
            if (text.Length > 0)
                painter.Caption(part with { Y = part.Center.Y + 12, Height = 32 }, text, TextSize.Button - 2, FontWeight.SemiBold, color);
        }
    }

    private void Choose(int option)
    {
        Selected = option;
        Chosen?.Invoke(option);
    }
}
