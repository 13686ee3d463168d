/*
 * Draws a tab whose colors fade between an unselected and a selected look. Setting Selected starts
 * a tween of Lit, and OnDraw blends by Lit, on top of the hover and press animation inherited from
 * Pressable. A click doesn't select the tab by itself: a listener has to set Selected, and also
 * clear it on the other tabs.
 */
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>Selects one of several pages.</summary>
public class TabButton : Pressable, IHasText
{
    private static readonly Color m_OtherText = new(216, 213, 214);

    private Tween? m_Tween;

    public TabButton() => Size = new Vector2(192, 72);

    public string Text { get; set => Change(ref field, value); } = "";

    public Icon? Icon { get; set => Change(ref field, value); }

    /// <summary>Places the icon above the text instead of before it.</summary>
    public bool IconIsAbove { get; init; }

    public bool HasNews { get; set => Change(ref field, value); }

    public bool Selected
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            // Otherwise, after a quick change back, two tweens would write Lit at once.
            m_Tween?.Kill();
            m_Tween = Tweening.To(this, static t => t.Lit, static (t, v) => t.Lit = v, value ? 1 : 0, 0.1f, realTime: true);
        }
    }

    private float Lit { get; set => Change(ref field, value); }

    protected internal override float Overhang => 14;

    protected internal override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        // Nearly opaque, because the background may be as bright as the text.
        var ground = Color.Lerp(Color.Lerp(Palette.Key.WithAlpha(0.92f), Palette.Steel, 0.6f * Hover), Palette.Paper, Lit);
        painter.Box(painter.Area, ground, Measure.InnerRadius);
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3, Measure.InnerRadius);
        // Runs opposite to the ground: the text darkens while the ground turns to paper, which
        // keeps it readable.
        var color = Usable ? Color.Lerp(m_OtherText, Palette.Ink, Lit) : Palette.Ash;
        var area = painter.Area.Inset(new Edges(14, 0));
        // Without an icon, the text uses the single-line layout even if IconIsAbove is set.
        if (IconIsAbove && Icon != null)
        {
            painter.Icon(Icon, new Vector2(area.Center.X, area.Height * 0.32f), 36, color);
            painter.Caption(area with { Y = area.Height * 0.46f, Height = area.Height / 2 }, Text, TextSize.Button, FontWeight.Bold, color);
        }
        else
        {
            painter.Caption(area, Text, TextSize.Button, FontWeight.Bold, color, Icon);
        }

        // Drawn before the transform ends, so that the dot shrinks together with the pressed
        // button.
        if (HasNews) painter.NewsDot(new Vector2(painter.Area.Right - 7, 7));
        painter.EndTransform();
    }
}
