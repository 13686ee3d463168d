/*
 * Shows a small plate of text with a tail that points at the element it explains. OpenBelow fits
 * the plate to the text, picks the side with room and calls Open, which shows it and starts the
 * timeout. Close runs from that timeout, from OnFrame at the next press, or from a caller.
 * SetDescription followed by Open keeps the size, place and tail side of the last OpenBelow.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A short explanation that disappears after a while, or with the player's next press.</summary>
public class TooltipItem : Element
{
    private const float ShownSeconds = 3.5f;
    private const float TailHeight = 14;

    private static readonly Vector2 m_MostSize = new(420, 110);
    private static readonly Edges m_Margin = new(20, 12);

    private DelayedCall? m_Timeout;
    private int m_OpenedAt;
    private bool m_IsAbove;

    public TooltipItem()
    {
        (Size, Shown) = (m_MostSize, false);
        Children =
        [
            new Plate { Anchor = Anchor.Fill, Color = Palette.Key, CastsShadow = true },
            Description = new Label
            {
                Anchor = Anchor.Fill, Margin = m_Margin, Wraps = true, FontSize = TextSize.Button, Align = TextAlign.Center,
                GroupsDigits = true,
            },
        ];
    }

    public Label Description { get; }

    protected override float Overhang => TailHeight;

    /// <summary>Opens right below the element that it explains, or above it where the screen ends below.</summary>
    public void OpenBelow(Element target, string description)
    {
        SetDescription(description);
        Size = m_MostSize;
        // The label fills the plate and wraps at its width, so the text is measured at the largest
        // size first, and then the plate shrinks to it.
        Size = Description.TextExtent + new Vector2(m_Margin.Across + 4, m_Margin.Down + 8);
        // Low screens show a whole window smaller, and this with it.
        var (corner, scale) = (target.ToCanvas.Translation, target.ToCanvas.M22);
        // The plate's center lies half its height less the tail from the target's edge, so the two
        // overlap by 14 units before scaling.
        var (bottom, way) = (corner.Y + target.Height * scale, (Size.Y / 2 - TailHeight) * scale);
        var end = Screen.Height / Canvas.PixelsPerUnit;
        // With a height of 60, a scale of 1, the target's bottom at 1040 and the end at 1080, the
        // plate would reach 1040 + 16 + 30 = 1086, so it goes above.
        m_IsAbove = bottom + way + Size.Y / 2 * scale > end;
        // The y computed so far grows downwards, while the canvas position counts from the lower
        // end, hence the subtraction.
        CanvasPosition = new Vector2(corner.X + target.Width / 2 * scale, end - (m_IsAbove ? corner.Y - way : bottom + way));
        Open();
    }

    public void Open()
    {
        if (!Alive) return;
        // Otherwise the timeout of an earlier opening would close this one too soon.
        m_Timeout?.Cancel();
        (Shown, m_OpenedAt) = (true, Clock.Frame);
        m_Timeout = Timers.After(ShownSeconds, Close, this);
    }

    public void SetDescription(string description) => Description.Text = description;

    public void Close()
    {
        if (!Alive) return;
        m_Timeout?.Cancel();
        Shown = false;
    }

    public void OnClosed() => Close();

    protected override void OnFrame()
    {
        // The press that opened the tooltip may still be among this frame's events and would close
        // it at once.
        if (Clock.Frame == m_OpenedAt) return;
        foreach (var what in Input.Events)
            if (what.Kind is InputKind.PointerDown or InputKind.KeyDown) Close();
    }

    protected override void OnDraw(Painter painter)
    {
        var middle = painter.Area.Center.X;
        // The foot starts 2 units inside the plate, so that no gap shows between them.
        var (foot, tip) = m_IsAbove ? (painter.Area.Bottom - 2, painter.Area.Bottom + TailHeight) : (2, -TailHeight);
        painter.Polygon([new Vector2(middle - 14, foot), new Vector2(middle, tip), new Vector2(middle + 14, foot)], Palette.Key);
    }
}
