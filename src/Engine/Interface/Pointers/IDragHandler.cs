namespace Duneshift.Engine.Interface;

/// <summary>Hears a held pointer move.</summary>
public interface IDragHandler
{
    /// <summary>Canvas units that the pointer may tremble before it counts as dragging.</summary>
    float DragThreshold => 10;

    /// <summary>False leaves the drag to the next handler above; asked once, when the pointer has moved far enough.</summary>
    bool TakesDrag(PointerPress press) => true;

    void OnDragStarted(PointerPress press) { }

    void OnDragged(PointerPress press);

    void OnDragEnded(PointerPress press) { }
}
