using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Detects whether a list is moving, so that a tap that stops it doesn't choose an entry.</summary>
public sealed class ScrollDetect : Component
{
    private readonly Smoother m_Movements = new(10);
    private float? m_LastPos;

    public bool Scrolling { get; set; }

    public bool Dragging { get; private set; }

    public ScrollView ContentSR { get; set; } = null!;

    /// <summary>If set, its horizontal movement is measured; otherwise the speed of the scroll view.</summary>
    public Element? ContentRect { get; set; }

    /// <summary>Below this speed, the list counts as still.</summary>
    public float MaxVelocity { get; set; } = 1;

    public float Velocity { get; private set; }

    public void BeginScrolling() => Scrolling = true;

    protected override void OnEnabled()
    {
        ContentSR.DragStarted += OnBeginDrag;
        ContentSR.DragEnded += OnEndDrag;
        ContentSR.WheelTurned += BeginScrolling;
    }

    protected override void OnDisabled()
    {
        ContentSR.DragStarted -= OnBeginDrag;
        ContentSR.DragEnded -= OnEndDrag;
        ContentSR.WheelTurned -= BeginScrolling;
        // It may be hidden during a drag, whose end isn't heard then.
        Dragging = Scrolling = false;
    }

    protected override void OnFrame()
    {
        Velocity = ContentRect == null ? ContentSR.Velocity.Length() : MeasureMovement(ContentRect.X);
        if (Scrolling && !Dragging && Velocity < MaxVelocity) Scrolling = false;
    }

    private float MeasureMovement(float position)
    {
        if (m_LastPos is { } last) m_Movements.AddValue(MathF.Abs(last - position));
        m_LastPos = position;
        return m_Movements.GetSmoothValue();
    }

    private void OnBeginDrag() => Dragging = Scrolling = true;

    private void OnEndDrag() => Dragging = false;
}
