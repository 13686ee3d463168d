namespace Duneshift.Engine.Interface;

/// <summary>Called when a pointer is pressed on the element or one of its descendants, and when it is released.</summary>
public interface IPressHandler
{
    void OnPressed(PointerPress press);

    /// <summary>Also called when a drag begins or the element is hidden.</summary>
    void OnReleased(PointerPress press);
}
