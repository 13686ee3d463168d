using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Menus;

/// <summary>A pulsing frame around a control, with a moving arrow that points at it.</summary>
public sealed class Spotlight : Element
{
    private const float Room = 18;
    private const float Swell = 12;
    private const float ArrowSize = 72;
    private const float ArrowGap = 50;
    private const float ArrowWay = 40;

    private readonly Plate m_Frame;
    private Element? m_Target;
    private float m_Room;

    public Spotlight()
    {
        (Anchor, Shown) = (Anchor.BottomLeft, false);
        Children =
        [
            m_Frame = new Plate { Anchor = Anchor.Fill, Color = Palette.Orange.WithAlpha(0.12f), FrameWidth = 5 },
            Arrow = new Image { Anchor = Anchor.Top, Y = ArrowGap, Size = new Vector2(ArrowSize), Icon = Icons.Down, Color = Palette.Orange },
        ];
    }

    public Element Arrow { get; }

    /// <summary>What has a frame of its own because keys act on it.</summary>
    private static Element? Marked => Focus.Current switch
    {
        MainButton => null,
        // Chosen cards always have one, and only keys go on from there.
        RowCard when Input.IsByPointer => null,
        var marked => marked,
    };

    /// <summary>Points at an element; null hides the frame.</summary>
    public void PointAt(Element? target)
    {
        m_Target = target;
        Shown = target != null;
        Tweening.Kill(this);
        Tweening.Kill(Arrow);
        if (target == null) return;
        (m_Room, Arrow.Y) = (Room, ArrowGap);
        Tweening.To(this, static light => light.m_Room, static (light, room) => light.m_Room = room, Room + Swell, 0.5f, realTime: true)
            .With(Ease.InOutSine).Loop(-1, LoopKind.Yoyo);
        Arrow.MoveYTo(ArrowGap + ArrowWay, 0.3f).With(Ease.OutQuad).Loop(-1, LoopKind.Yoyo);
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    /// <summary>
    /// Follows the target, which moves with the settings and the window's size. At the window's edge, all sides of the frame stay
    /// visible.
    /// </summary>
    private void Follow()
    {
        if (m_Target is not { Alive: true } target) return;
        // Two frames would leave open which one counts.
        var marked = Marked;
        Alpha = target.Object.ActiveInTree && (marked == null || marked == target) ? 1 : 0;
        m_Frame.FrameColor = marked == target ? Color.Clear : Palette.Orange;
        var canvas = Parent!.Extent;
        var frame = new Area(0, 0, target.Width, target.Height).Under(target.ToCanvas).Inset(-m_Room).Cut(new Area(0, 0, canvas.X, canvas.Y));
        // Above what stands at the window's edge it would be cut off.
        Arrow.Alpha = frame.Y < ArrowGap + ArrowWay + ArrowSize / 2 ? 0 : 1;
        (Size, CanvasPosition) = (new Vector2(frame.Width, frame.Height), frame.Center with { Y = canvas.Y - frame.Center.Y });
    }
}
