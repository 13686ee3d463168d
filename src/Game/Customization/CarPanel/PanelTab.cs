using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Customization;

/// <summary>A tab at the panel's left edge. That of the open page is lit and a little larger.</summary>
public sealed class PanelTab : Pressable, IHasText
{
    private const float Seconds = 0.1f;
    private const float SignSize = 38;
    private const float SelectedScale = 1.1f;

    private Tween? m_Tween;

    public PanelTab() => (Anchor, Pivot, Size) = (Anchor.TopLeft, new Vector2(1, 0.5f), new Vector2(112, 108));

    public required Icon Icon { get; init; }

    public string Text { get; set => Change(ref field, value); } = "";

    public bool Selected { get; private set; }

    /// <summary>0 for a resting tab, 1 for the selected one.</summary>
    private float Lit { get; set => Change(ref field, value); }

    /// <param name="isSelected">Whether its page is the open one.</param>
    public void Show(bool isSelected)
    {
        Selected = isSelected;
        m_Tween?.Kill();
        m_Tween = new Sequence()
            .Append(this.ScaleTo(isSelected ? SelectedScale : 1, Seconds))
            .Join(Tweening.To(this, static t => t.Lit, static (t, v) => t.Lit = v, isSelected ? 1 : 0, Seconds, realTime: true));
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        // Its right corners stay hidden behind the panel.
        painter.Clip(painter.Area);
        var plate = painter.Area with { Width = painter.Area.Width + Measure.Radius };
        painter.Glass(plate, 0.84f);
        if (Hover > 0) painter.Box(plate, Palette.Chalk.WithAlpha(0.14f * Hover));
        if (Lit > 0) painter.Box(plate, Palette.Paper.WithAlpha(Lit));
        if (IsFocused) painter.Frame(plate, Palette.Orange, 4);
        painter.EndClip();
        var color = Color.Lerp(Palette.Chalk, Palette.Ink, Lit);
        painter.Icon(Icon, new Vector2(painter.Area.Center.X, 42), SignSize, color);
        painter.Caption(
            new Area(9, 66, painter.Area.Width - 18, 30), Text, TextSize.Label, FontWeight.Bold, color);
        painter.EndTransform();
    }
}
