namespace Duneshift.Engine.Interface;

/// <summary>Hears when a pointer goes down on the element or on something within it, and when it is lifted.</summary>
public interface IPressHandler
{
    void OnPressed(PointerPress press);

    /// <summary>Also called when a drag took the pointer away, and when the element was hidden meanwhile.</summary>
    void OnReleased(PointerPress press);
}
