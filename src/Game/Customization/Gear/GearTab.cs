/*
 * Draws the tab of a gear page and scales it to 1.35 within 0.1 seconds when Selected turns true,
 * or back to 1 when it turns false.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Customization;

/// <summary>The tab of a page, larger while that is open.</summary>
public sealed class GearTab : Pressable
{
    private const float SelectedScale = 1.35f;
    private const float Seconds = 0.1f;

    private readonly Icon m_Sign;

    public GearTab(Icon sign) => (m_Sign, Anchor, Size) = (sign, Anchor.TopLeft, new Vector2(81));

    public bool Selected
    {
        get;
        set
        {
            // EnableTab assigns this to each tab on every switch, so an unchanged value must not
            // start the tween again.
            if (field == value) return;
            Change(ref field, value);
            Tweening.Kill(this);
            this.ScaleTo(value ? SelectedScale : 1, Seconds);
        }
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        painter.Box(painter.Area, Selected ? Palette.Paper : Palette.Steel.WithAlpha(0.5f + 0.25f * Hover), Measure.InnerRadius);
        // The focus colour wins over the orange of the selected tab.
        if (Selected || IsFocused) painter.Frame(painter.Area, IsFocused ? Palette.Chalk : Palette.Orange, 3, Measure.InnerRadius);
        painter.Icon(m_Sign, painter.Area.Center, 42, Selected ? Palette.Ink : Palette.Paper);
        painter.EndTransform();
    }
}
