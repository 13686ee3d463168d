namespace Duneshift.Engine.Interface;

/// <summary>Called when a pointer is pressed and released on the same element.</summary>
public interface IClickHandler
{
    void OnClicked(PointerPress press);
}
