namespace Duneshift.Engine.Interface;

/// <summary>Called while a pressed pointer moves.</summary>
public interface IDragHandler
{
    /// <summary>How far the pointer must move, in canvas units, before it counts as dragging.</summary>
    float DragThreshold => 10;

    /// <summary>Asked once, when the pointer has moved far enough. False leaves the drag to the next handler above.</summary>
    bool TakesDrag(PointerPress press) => true;

    void OnDragStarted(PointerPress press) { }

    void OnDragged(PointerPress press);

    void OnDragEnded(PointerPress press) { }
}
