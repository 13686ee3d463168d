using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Shows a part of a larger content, which can be dragged or scrolled with the wheel. It keeps gliding after a drag and springs
/// back at its ends.
/// </summary>
public class ScrollView : Element, IDragHandler, IWheelHandler
{
    private const float GlideLeftAfterSecond = 0.1f;

    /// <summary>Canvas units per second above which nobody can aim at anything in the list.</summary>
    private const float LeastGlide = 100;

    private const float WheelStep = 120;
    private const float RevealSeconds = 0.15f;
    private const float ShareOfNeighbours = 0.5f;

    private readonly Element m_Content = new() { Dock = Anchor.TopLeft };
    private Vector2 m_Spring;

    /// <summary>The pointer's way since the last frame. Some mice report a dozen small parts of it.</summary>
    private Vector2 m_Dragged;

    private Vector2 m_Goal;
    private Tween? m_Tween;

    public ScrollView()
    {
        Clips = true;
        CatchesPointers = true;
        Add(m_Content);
    }

    /// <summary>Raised when the content has moved.</summary>
    public event Action? Scrolled;

    public event Action? DragStarted;

    public event Action? DragEnded;

    public event Action? WheelTurned;

    /// <summary>The element that is scrolled.</summary>
    public Element Content
    {
        get => m_Content;
        init => m_Content.Add(value);
    }

    /// <summary>Where arrow keys lead that come into the list, such as to what is chosen there. If null, to what is nearest.</summary>
    public Element? Entry { get; set; }

    public bool ScrollsAcross { get; init; }

    public bool ScrollsDown { get; init; } = true;

    /// <summary>Canvas units per second.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>How far the content is scrolled to the left and up.</summary>
    public Vector2 Offset
    {
        get => new(-m_Content.X, m_Content.Y);
        set
        {
            var place = new Vector2(-value.X, value.Y);
            if (m_Content.Position == place) return;
            m_Content.Position = place;
            OnScrolled();
            Scrolled?.Invoke();
        }
    }

    /// <summary>The offset that shows the end of the content.</summary>
    public virtual Vector2 MostOffset => Vector2.Max(Vector2.Zero, ContentSize - Extent);

    /// <summary>The offset that shows the start of the content.</summary>
    protected virtual Vector2 LeastOffset => Vector2.Zero;

    private Vector2 ContentSize
    {
        get
        {
            var size = m_Content.Size;
            foreach (var child in m_Content.Children)
                if (child.Shown) size = Vector2.Max(size, child.Size);
            return size;
        }
    }

    public void ScrollTo(Vector2 offset, float seconds = 0.3f)
    {
        Stop();
        m_Goal = offset;
        if (seconds <= 0) Offset = offset;
        else
            m_Tween = Tweening.To(this, static s => s.Offset, static (s, v) => s.Offset = v, offset, seconds, realTime: true)
                .With(Ease.OutCubic);
    }

    /// <summary>Scrolls just far enough to show an element with its surroundings.</summary>
    public void Reveal(Element element)
    {
        var whole = element;
        for (var next = element.Parent; next != null && next != m_Content && Vector2.Min(next.Extent, Extent) == next.Extent; next = next.Parent)
            whole = next;
        if (!Matrix3x2.Invert(ToCanvas, out var inverse)) return;
        var area = new Area(0, 0, whole.Width, whole.Height).Under(whole.ToCanvas * inverse);
        // With a part of its neighbours, if there is room: they show that the list goes on.
        var size = new Vector2(area.Width, area.Height);
        var more = Vector2.Clamp(size * ShareOfNeighbours, Vector2.Zero, Vector2.Max(Vector2.Zero, (Extent - size) / 2));
        var way = OnAxes(new Vector2(Missing(area.X - more.X, area.Right + more.X, Width), Missing(area.Y - more.Y, area.Bottom + more.Y, Height)));
        if (way != Vector2.Zero) ScrollTo(Held(Offset + way), RevealSeconds);
    }

    /// <summary>Stops any movement.</summary>
    public void Stop()
    {
        m_Tween?.Kill();
        Velocity = m_Spring = Vector2.Zero;
    }

    /// <summary>Stops the gliding content when a pointer is pressed on it. True if the press can't have meant anything else.</summary>
    internal bool Catch()
    {
        if (IsDragging || Velocity == Vector2.Zero) return false;
        var isGliding = Velocity.Length() > LeastGlide;
        Stop();
        return isGliding;
    }

    public virtual bool TakesDrag(PointerPress press) =>
        MathF.Abs(press.Move.X) > MathF.Abs(press.Move.Y) ? ScrollsAcross : ScrollsDown;

    public virtual void OnDragStarted(PointerPress press)
    {
        Stop();
        IsDragging = true;
        DragStarted?.Invoke();
    }

    public virtual void OnDragged(PointerPress press)
    {
        var way = OnAxes(new Vector2(-press.Move.X, press.Move.Y));
        // Beyond the ends, the content only moves half as far as the pointer.
        var isBeyond = Offset != Held(Offset);
        Offset += isBeyond ? way / 2 : way;
        m_Dragged += way;
    }

    public virtual void OnDragEnded(PointerPress press)
    {
        MeasureSpeed();
        IsDragging = false;
        DragEnded?.Invoke();
    }

    public virtual void OnWheel(Vector2 turn)
    {
        WheelTurned?.Invoke();
        var way = ScrollsDown ? new Vector2(0, -turn.Y) : new Vector2(turn.X - turn.Y, 0);
        // A wheel turned quickly, and every touchpad, goes on before the last step has arrived.
        var from = m_Tween is { IsPlaying: true } ? m_Goal : Offset;
        ScrollTo(Held(from + way * WheelStep), 0.15f);
    }

    /// <summary>The nearest offset that shows nothing beyond the ends.</summary>
    protected virtual Vector2 Held(Vector2 offset) => Vector2.Clamp(offset, LeastOffset, Vector2.Max(LeastOffset, MostOffset));

    protected virtual void OnScrolled() { }

    protected internal override void OnFrame()
    {
        if (IsDragging)
        {
            MeasureSpeed();
            // If the pointer rests before it is released, the content doesn't glide on.
            Velocity *= 0.85f;
            return;
        }

        var held = Held(Offset);
        if (held != Offset && m_Tween is not { IsPlaying: true })
        {
            Velocity = Vector2.Zero;
            var offset = Offset;
            offset.X = Maths.SmoothDamp(offset.X, held.X, ref m_Spring.X, 0.1f, Clock.RealDelta);
            offset.Y = Maths.SmoothDamp(offset.Y, held.Y, ref m_Spring.Y, 0.1f, Clock.RealDelta);
            Offset = Vector2.Distance(offset, held) < 0.1f ? held : offset;
        }
        else if (Velocity != Vector2.Zero)
        {
            Offset += Velocity * Clock.RealDelta;
            Velocity *= MathF.Pow(GlideLeftAfterSecond, Clock.RealDelta);
            if (Velocity.Length() < 10) Velocity = Vector2.Zero;
        }
    }

    /// <summary>How far an element is beyond the start (negative) or the end of the visible part.</summary>
    private static float Missing(float start, float end, float room) => start < 0 ? start : MathF.Max(0, end - room);

    private void MeasureSpeed()
    {
        if (m_Dragged != Vector2.Zero) Velocity = Vector2.Lerp(Velocity, m_Dragged / Clock.FrameLength, 0.35f);
        m_Dragged = Vector2.Zero;
    }

    private Vector2 OnAxes(Vector2 way) => new(ScrollsAcross ? way.X : 0, ScrollsDown ? way.Y : 0);
}
