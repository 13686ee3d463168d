namespace Duneshift.Engine.Interface;

/// <summary>Hears a held pointer move.</summary>
public interface IDragHandler
{
    /// <summary>Canvas units that the pointer may tremble before it counts as dragging.</summary>
    float DragThreshold => 10;

    void OnDragStarted(PointerPress press) { }

    void OnDragged(PointerPress press);

    void OnDragEnded(PointerPress press) { }
}
