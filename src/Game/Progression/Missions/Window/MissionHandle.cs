/*
 * Draws the handle that changes from a wide caption to a narrow arrow as the window opens. Pull
 * animates a single value from 0 to 1, and both the size and the fading between caption and arrow
 * follow from it, so they can't get out of step.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>The handle at the screen's edge that opens and closes the mission window.</summary>
public sealed class MissionHandle : Pressable
{
    private const float Seconds = 0.2f;

    private static readonly Vector2 m_RestingSize = new(208, 72);
    private static readonly Vector2 m_PulledSize = new(52, 93);

    public MissionHandle()
    {
        Size = m_RestingSize;
        Add(ExclamationMark = new NewsMark { Anchor = Anchor.TopLeft, Position = new Vector2(4, -4) });
    }

    public NewsMark ExclamationMark { get; }

    /// <summary>How far the window is open, 0 to 1.</summary>
    private float Pulled
    {
        get;
        set
        {
            Change(ref field, value);
            // Halfway, at 0.5, the handle measures 130 by 82.5.
            Size = Vector2.Lerp(m_RestingSize, m_PulledSize, value);
        }
    }

    public Tween Pull(bool isOut) =>
        Tweening.To(this, static h => h.Pulled, static (h, v) => h.Pulled = v, isOut ? 1 : 0, Seconds, realTime: true).With(Ease.InSine);

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        // Its right corners lie beyond the screen's edge, or under the window.
        var area = painter.Area with { Width = painter.Area.Width + Measure.Radius };
        // Cuts off the part of the widened area that extends past the handle, and the caption once
        // the handle is narrower than it.
        painter.Clip(painter.Area);
        painter.Glass(area, 0.84f);
        painter.Box(area, Palette.Chalk.WithAlpha(0.08f + 0.09f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var color = Color.Lerp(Palette.Chalk, Palette.Cyan, Press);
        // Keeps the resting width and is aligned to the right edge, so the caption isn't squeezed
        // while the handle shrinks. At a width of 52 it begins at -156.
        var name = new Area(painter.Area.Right - m_RestingSize.X, 0, m_RestingSize.X, painter.Area.Height);
        painter.Caption(
            name.Inset(new Edges(22, 0, 18, 0)), Localization.Localize("ID_Missions"), TextSize.Button, FontWeight.Bold, color.WithAlpha(1 - Pulled),
            Icons.Mission);
        // Fades in as the caption fades out: at 0.25 the arrow has a quarter of its opacity and
        // the caption three quarters.
        painter.Icon(Icons.Right, painter.Area.Center, 32, color.WithAlpha(Pulled));
        painter.EndClip();
        painter.EndTransform();
    }
}
