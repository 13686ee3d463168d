using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Menus;

/// <summary>A pulsing frame around a control, with an arrow that taps on it.</summary>
public sealed class Spotlight : Element
{
    private const float Room = 18;
    private const float ArrowSize = 72;
    private const float ArrowGap = 50;

    private readonly Element m_Frame;
    private Element? m_Target;

    public Spotlight()
    {
        (Anchor, Shown) = (Anchor.BottomLeft, false);
        Children =
        [
            m_Frame = new Plate { Anchor = Anchor.Fill, Color = Palette.Orange.WithAlpha(0.12f), FrameColor = Palette.Orange, FrameWidth = 5 },
            Arrow = new Image { Anchor = Anchor.Top, Y = ArrowGap, Size = new Vector2(ArrowSize), Icon = Icons.Down, Color = Palette.Orange },
        ];
    }

    public Element Arrow { get; }

    /// <summary>Points at the element until another takes its place; at none it hides.</summary>
    public void PointAt(Element? target)
    {
        m_Target = target;
        Shown = target != null;
        Tweening.Kill(m_Frame);
        Tweening.Kill(Arrow);
        if (target == null) return;
        (m_Frame.Scale, Arrow.Y) = (Vector2.One, ArrowGap);
        m_Frame.ScaleTo(1.08f, 0.5f).With(Ease.InOutSine).Loop(-1, LoopKind.Yoyo);
        Arrow.MoveYTo(ArrowGap + 40, 0.3f).With(Ease.OutQuad).Loop(-1, LoopKind.Yoyo);
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    /// <summary>Controls move with the player's settings and the window's shape.</summary>
    private void Follow()
    {
        if (m_Target is not { Alive: true } target) return;
        var extent = target.Extent;
        Size = extent * target.Scale + new Vector2(2 * Room);
        CanvasPosition = target.CanvasPosition + extent * (new Vector2(0.5f) - target.Pivot);
    }
}
