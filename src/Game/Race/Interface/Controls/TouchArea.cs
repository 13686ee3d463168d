using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>Knows where a pointer holds it: the ground of the stick, the wheel and the brake pad.</summary>
public class TouchArea : Element, IPressHandler, IDragHandler
{
    public TouchArea() => CatchesPointers = true;

    public event Action? Pressed;

    public event Action? Released;

    /// <summary>In window pixels, while it is held.</summary>
    public new Vector2? Position { get; private set; }

    public float DragThreshold => 0;

    public void OnPressed(PointerPress press)
    {
        Position = press.Position;
        Pressed?.Invoke();
    }

    public void OnDragged(PointerPress press) => Position = press.Position;

    public void OnReleased(PointerPress press)
    {
        Position = null;
        Released?.Invoke();
    }
}
