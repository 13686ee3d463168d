using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The base of the stick, the wheel and the brake pad, which follows the pointer that holds it.</summary>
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
